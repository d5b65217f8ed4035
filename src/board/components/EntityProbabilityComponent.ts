import { Component } from '../entities/Component';
import type { ProbabilityTable } from '../entities/EntityProbability';

/** What a grid fills its empty cells with. */
export class EntityProbabilityComponent extends Component {
  static readonly KEY = 'entityProbability';

  probabilities: ProbabilityTable = {};
  ignoredProbabilitiesOnInitialRandom: readonly string[] = [];
}
