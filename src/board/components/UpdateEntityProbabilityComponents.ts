import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    updateEntityProbabilityOnCreate: UpdateEntityProbabilityOnCreateComponent;
    updateEntityProbabilityOnTaskComplete: UpdateEntityProbabilityOnTaskCompleteComponent;
    updateEntityProbabilityOnEmit: UpdateEntityProbabilityOnEmitComponent;
  }
}

/** Lets a system replace the candidates of an emit component of the same entity. The key of the subclass says when. */
export abstract class UpdateEntityProbabilityComponent extends Component {
  /** The key of the emit component. */
  readonly emitComponent: string;

  constructor({ emitComponent = '' }: { emitComponent?: string } = {}) {
    super();
    this.emitComponent = emitComponent;
  }

  override serialize(): { emitComponent: string } {
    return { emitComponent: this.emitComponent };
  }
}

export class UpdateEntityProbabilityOnCreateComponent extends UpdateEntityProbabilityComponent {
  static readonly KEY = 'updateEntityProbabilityOnCreate';
}

export class UpdateEntityProbabilityOnTaskCompleteComponent extends UpdateEntityProbabilityComponent {
  static readonly KEY = 'updateEntityProbabilityOnTaskComplete';
}

export class UpdateEntityProbabilityOnEmitComponent extends UpdateEntityProbabilityComponent {
  static readonly KEY = 'updateEntityProbabilityOnEmit';
}
