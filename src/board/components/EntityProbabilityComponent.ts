import { Component } from '../entities/Component';
import type { ProbabilityTable } from '../entities/EntityProbability';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    entityProbability: EntityProbabilityComponent;
  }
}

/** What a grid fills its empty cells with. */
export class EntityProbabilityComponent extends Component {
  static readonly KEY = 'entityProbability';

  probabilities: ProbabilityTable = {};
  ignoredProbabilitiesOnInitialRandom: readonly string[] = [];
}
