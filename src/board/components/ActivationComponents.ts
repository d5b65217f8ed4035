import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    activation: ActivationComponent;
    uniqueActivation: UniqueActivationComponent;
  }
}

export class ActivationComponent extends Component {
  static readonly KEY = 'activation';

  isActivated: boolean;

  constructor({ activated = false }: { activated?: boolean } = {}) {
    super();
    this.isActivated = activated;
  }

  override serialize() {
    return this.isActivated ? { activated: true } : null;
  }
}

/** Of all entities with this component, only one can be activated at a time. The others are restricted meanwhile. */
export class UniqueActivationComponent extends Component {
  static readonly KEY = 'uniqueActivation';

  isRestricted: boolean;

  constructor({ restricted = false }: { restricted?: boolean } = {}) {
    super();
    this.isRestricted = restricted;
  }

  override serialize() {
    return this.isRestricted ? { restricted: true } : null;
  }
}
