import type { ICondition } from '../conditions/ICondition';
import type { MiniTaskCollection } from './MiniTaskCollection';

/** Tasks for the players who meet a condition. */
export interface MiniTaskSet {
  readonly collection: MiniTaskCollection;
  readonly condition: ICondition;
}
