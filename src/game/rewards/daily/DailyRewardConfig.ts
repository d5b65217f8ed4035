import { RewardBuilder, type RewardItem, type RewardPack } from '#framework/rewards/RewardPack';
import type { RewardAmount } from '#game/player/Reward';

const { pack, group, item } = RewardBuilder;

const energy = (amount: number) => item({ spec: 'resources', name: 'energy', amount });
const crystals = (amount: number) => item({ spec: 'resources', name: 'crystal', amount });
const things = (...names: string[]) => names.map((name) => item({ spec: 'entities', name, amount: 1 }));

/** One of several groups with equal chances. */
const oneOf = (...groups: readonly (readonly RewardItem<RewardAmount>[])[]): RewardPack<RewardAmount> =>
  pack(groups.map((items) => group(items, { weight: 1 })));

/** The rewards of seven days. After the last one, they begin again. */
export const DailyRewardConfig: readonly RewardPack<RewardAmount>[] = [
  oneOf([energy(10)], things('shipping-antiques-4'), things('coin-2')),
  oneOf([energy(10)], things('shipping-jewelry-3'), things('coin-2')),
  oneOf([energy(15)], things('shipping-antiques-5'), things('coin-3')),
  oneOf([energy(15)], things('shipping-jewelry-4'), things('coin-3')),
  oneOf([energy(20)], things('garden-tool-3'), things('coin-4')),
  oneOf([energy(20)], things('palm-coconut-3'), things('coin-5')),
  oneOf(
    [energy(40), ...things('garden-tool-3')],
    [crystals(5), ...things('tool-paint-3')],
    things('coin-5', 'shipping-jewelry-4'),
  ),
];

/** The numbers of daily rewards after which there is an extra reward. */
export const LongEntryRewardStepsConfig = [8, 15, 22, 30] as const;

/** The extra reward for each of these numbers. */
export const LongEntryRewardConfig: readonly RewardPack<RewardAmount>[] = [
  oneOf([energy(50), ...things('money-case-1')], things('energy-box-1', 'money-case-1'), [
    crystals(5),
    ...things('money-case-1'),
  ]),
  oneOf(
    things('choice-item-box-1', 'money-case-1'),
    things('choice-item-box-1', 'energy-box-1'),
    things('magic-choice-item-box-1', 'money-case-1'),
  ),
  oneOf(
    things('improved-choice-item-box-1', 'money-case-1', 'shipping-item-box-1'),
    things('improved-choice-item-box-1', 'energy-box-1', 'sculpt-item-box-1'),
    things('improved-magic-choice-item-box-1', 'money-case-1', 'garden-item-box-1'),
  ),
  oneOf(
    things('choice-chest-1', 'money-case-1', 'ruby-chest-1'),
    things('choice-chest-1', 'energy-box-1', 'ruby-chest-1'),
    things('magic-choice-chest-1', 'money-case-1', 'ruby-chest-1'),
  ),
];
