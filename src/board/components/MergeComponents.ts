import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    merge: MergeComponent;
    preventMergeOnEmit: PreventMergeOnEmitComponent;
  }
}

export class MergeComponent extends Component {
  static readonly KEY = 'merge';

  /** What two of its entity merge into. */
  readonly entityType: string;

  constructor({ entityType = '' }: { entityType?: string } = {}) {
    super();
    this.entityType = entityType;
  }
}

/** Once its entity has emitted, it cannot be merged. */
export class PreventMergeOnEmitComponent extends Component {
  static readonly KEY = 'preventMergeOnEmit';
}
