import { Component } from '../entities/Component';
import type { ProbabilityTable } from '../entities/EntityProbability';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    entityProbability: EntityProbabilityComponent;
  }
}

/**
 * The entities, with their weights, with which a grid fills its empty cells.
 * @waiting for an item whose chance of coming depends on others
 */
export class EntityProbabilityComponent extends Component {
  static readonly KEY = 'entityProbability';

  probabilities: ProbabilityTable = {};
  ignoredProbabilitiesOnInitialRandom: readonly string[] = [];
}
