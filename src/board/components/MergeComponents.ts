import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    merge: MergeComponent;
    preventMergeOnEmit: PreventMergeOnEmitComponent;
  }
}

export class MergeComponent extends Component {
  static readonly KEY = 'merge';

  /** The type that two entities of this type merge into. */
  readonly entityType: string;

  constructor({ entityType = '' }: { entityType?: string } = {}) {
    super();
    this.entityType = entityType;
  }
}

/** The entity cannot be merged after its first emit. */
export class PreventMergeOnEmitComponent extends Component {
  static readonly KEY = 'preventMergeOnEmit';
}
