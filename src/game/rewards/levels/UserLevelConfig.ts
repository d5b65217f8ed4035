import type { Reward } from '#game/player/Reward';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';

export interface UserLevel {
  /** The experience that is necessary for the next level. */
  experience: number;
  /** The rewards for reaching the next level. */
  rewards: readonly Reward[];
}

/** The levels by number. After the last one, the level does not rise further. */
export type UserLevels = Readonly<Partial<Record<number, UserLevel>>>;

const LEVELS = 80;

/** The experience for each of these levels and those up to the next entry. */
const experienceFrom: Readonly<Record<number, number>> = {
  1: 45,
  4: 60,
  5: 75,
  10: 90,
  13: 105,
  16: 120,
  18: 135,
  19: 150,
  22: 165,
  27: 180,
  33: 165,
  34: 180,
  38: 195,
};

const energy = { type: UserItemSpec.Resources, name: UserItemName.Energy, amount: 100 };
const crystals = (amount: number) => ({ type: UserItemSpec.Resources, name: UserItemName.Crystal, amount });
const item = (name: string) => ({ type: UserItemSpec.Entities, name });

const FIRST_REWARDS: readonly (readonly Reward[])[] = [
  [energy, crystals(10)],
  [energy, crystals(10)],
  [energy, crystals(10)],
  [item('chest-1'), item('energy-box-1'), crystals(10)],
  [item('energy-box-1'), crystals(10)],
  [item('ruby-chest-1'), item('energy-box-1')],
  [item('chest-1'), item('energy-box-1'), crystals(10)],
  [item('energy-box-1'), crystals(20)],
  [item('chest-1'), item('energy-box-1'), crystals(10)],
  [item('ruby-chest-1'), item('energy-box-1')],
];

function createLevels(): Record<number, UserLevel> {
  const levels: Record<number, UserLevel> = {};
  for (let level = 1, experience = 0; level <= LEVELS; level++) {
    experience = experienceFrom[level] ?? experience;
    const chest = item(level % 2 === 1 ? 'magic-chest-1' : 'chest-1');
    levels[level] = { experience, rewards: FIRST_REWARDS[level - 1] ?? [chest, item('energy-box-1')] };
  }
  return levels;
}

export const UserLevelConfig: UserLevels = createLevels();
