import type { RewardRef } from '#game/player/Reward';
import type { RawMiniTaskSet } from './MoneyDashMiniTaskConfigGetter';

const things = (...names: string[]): RewardRef[] => names.map((name) => ({ spec: 'entities', name }));

/** Developers can replace each field by a document of its own. */
export interface MoneyDashConfig {
  /** The player gets the first set that fits their level. */
  readonly sets: readonly RawMiniTaskSet[];
  /** The rewards of each target, by its position in the set. */
  readonly rewards: readonly (readonly RewardRef[])[];
}

export const EventMoneyDashConfig: MoneyDashConfig = {
  sets: [
    { key: '5', userLevel: 5, tasks: [50, 100, 100, 150, 150, 200, 200, 250, 300, 500] },
    { key: '15', userLevel: 15, tasks: [50, 100, 100, 150, 200, 200, 250, 300, 350, 550] },
    { key: '25', userLevel: 25, tasks: [50, 100, 150, 150, 250, 250, 300, 350, 400, 600] },
  ],
  rewards: [
    things('energy-box-1'),
    things('choice-item-box-1', 'sculpt-item-box-1'),
    things('ruby-3'),
    things('energy-box-1'),
    things('improved-choice-item-box-1', 'garden-item-box-1'),
    things('choice-chest-1', 'paint-item-box-1'),
    things('money-case-1'),
    things('magic-choice-chest-1'),
    things('magic-choice-item-box-1', 'ruby-3'),
    things('chest-1', 'ruby-chest-1', 'money-case-1'),
  ],
};
