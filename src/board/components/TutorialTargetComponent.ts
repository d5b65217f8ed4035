import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    tutorialTarget: TutorialTargetComponent;
  }
}

/** Lets later steps of a tutorial find the entity that an earlier one pointed at. */
export class TutorialTargetComponent extends Component {
  static readonly KEY = 'tutorialTarget';

  name: string;

  constructor({ name = 'target' }: { name?: string } = {}) {
    super();
    this.name = name;
  }
}
