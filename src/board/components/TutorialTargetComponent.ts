import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    tutorialTarget: TutorialTargetComponent;
  }
}

/** Marks an entity that a step of a tutorial pointed at, so that later steps can find it. */
export class TutorialTargetComponent extends Component {
  static readonly KEY = 'tutorialTarget';

  name: string;

  constructor({ name = 'target' }: { name?: string } = {}) {
    super();
    this.name = name;
  }
}
