import type { Wealth } from '../kit/counters';

export const wealth: Wealth = {
  level: 7,
  progress: 0.64,
  energy: '87',
  nextEnergy: '1:32',
  coins: '1240',
  crystals: '56',
};
