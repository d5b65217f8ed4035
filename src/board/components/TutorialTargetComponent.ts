import { Component } from '../entities/Component';

/** Lets later steps of a tutorial find the entity that an earlier one pointed at. */
export class TutorialTargetComponent extends Component {
  static readonly KEY = 'tutorialTarget';

  name: string;

  constructor({ name = 'target' }: { name?: string } = {}) {
    super();
    this.name = name;
  }
}
