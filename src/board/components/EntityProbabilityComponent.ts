import { Component } from '../entities/Component';
import type { ProbabilityTable } from '../entities/EntityProbability';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    entityProbability: EntityProbabilityComponent;
  }
}

/**
 * The entities, with their weights, with which a grid fills its empty cells.
 * @waiting for a board that fills its empty cells with random items
 */
export class EntityProbabilityComponent extends Component {
  static readonly KEY = 'entityProbability';

  probabilities: ProbabilityTable = {};
  ignoredProbabilitiesOnInitialRandom: readonly string[] = [];
}
