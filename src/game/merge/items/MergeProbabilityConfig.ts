import type { ProbabilityTable } from '#board/entities/EntityProbability';

const preset = (amounts: Record<string, number>): ProbabilityTable =>
  Object.fromEntries(Object.entries(amounts).map(([type, amount]) => [type, { amount }]));

/**
 * The contents of the first generators of a type, in the order in which the player gets them. Later ones have random
 * contents.
 */
export const MergeProbabilityConfig: Readonly<Record<string, readonly ProbabilityTable[]>> = {
  'open-chest-1': [
    preset({ 'tool-box-1': 1, 'shipping-box-1': 2, 'ruby-1': 2 }),
    preset({ 'tool-box-1': 2, 'shipping-box-1': 1, 'ruby-1': 2 }),
    preset({ 'garden-box-1': 2, 'shipping-box-1': 1, 'tool-box-1': 1, 'ruby-1': 1 }),
  ],
  'open-chest-2': [
    preset({ 'shipping-box-1': 2, 'tool-box-1': 3, 'garden-box-1': 2, 'ruby-1': 3, 'ruby-2': 1 }),
  ],
  'energy-box-1': [
    preset({ 'energy-3': 1, 'energy-2': 2, 'energy-1': 2 }),
    preset({ 'energy-1': 2, 'energy-2': 3 }),
  ],
  'open-magic-chest-1': [
    preset({ 'souvenir-box-1': 1, 'ruby-2': 1, 'fridge-box-1': 3, 'palm-box-1': 1 }),
    preset({ 'fridge-box-1': 3, 'palm-box-1': 1, 'diving-box-1': 1, 'ruby-1': 1 }),
    preset({ 'ruby-2': 1, 'fridge-box-1': 3, 'souvenir-box-1': 1, 'diving-box-1': 1 }),
  ],
  'open-magic-chest-2': [
    preset({ 'fridge-box-1': 6, 'souvenir-box-1': 2, 'ruby-2': 1, 'palm-box-1': 2, 'ruby-1': 2 }),
    preset({
      'fridge-box-1': 3,
      'diving-box-1': 3,
      'souvenir-box-1': 2,
      'ruby-2': 2,
      'ruby-1': 2,
      'palm-box-1': 1,
    }),
  ],
};
