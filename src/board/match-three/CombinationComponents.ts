import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    combination: CombinationComponent;
    group: GroupComponent;
  }
}

/** Lets an entity join others of its kind. */
export class CombinationComponent extends Component {
  static readonly KEY = 'combination';

  /** Names the comparison of `CellComparer` by which others accept this entity. */
  readonly compareType: string;
  /** A search that has reached this entity once does not come back to it, even where it found too few. */
  readonly visited: boolean;
  /** Which combination of the pass the entity belongs to. */
  combinationIndex = 0;

  constructor({ compareType = 'byType', visited = false }: { compareType?: string; visited?: boolean } = {}) {
    super();
    this.compareType = compareType;
    this.visited = visited;
  }
}

/** Entities of different types can be of one group; 0 is none. */
export class GroupComponent extends Component {
  static readonly KEY = 'group';

  readonly id: number;

  constructor({ id = 0 }: { id?: number } = {}) {
    super();
    this.id = id;
  }
}
