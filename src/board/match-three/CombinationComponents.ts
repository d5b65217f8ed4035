import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    combination: CombinationComponent;
    group: GroupComponent;
  }
}

/** The entity can be combined with others like it. */
export class CombinationComponent extends Component {
  static readonly KEY = 'combination';

  /** The name of the comparison in `CellComparer` that decides which entities are like it. */
  readonly compareType: string;
  /**
   * When true, a search that has reached this entity does not reach it again, even if it found too few entities the
   * first time.
   */
  readonly visited: boolean;
  /** The number of the combination that the entity belongs to in this pass. */
  combinationIndex = 0;

  constructor({ compareType = 'byType', visited = false }: { compareType?: string; visited?: boolean } = {}) {
    super();
    this.compareType = compareType;
    this.visited = visited;
  }
}

/** Entities of different types can have the same group. 0 means no group. */
export class GroupComponent extends Component {
  static readonly KEY = 'group';

  readonly id: number;

  constructor({ id = 0 }: { id?: number } = {}) {
    super();
    this.id = id;
  }
}
