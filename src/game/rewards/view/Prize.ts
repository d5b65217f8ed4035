import type { RewardEntry } from '#board/tasks/Task';
import type { PicturePath } from '#engine/assets/PicturePaths';
import { shownKinds } from '../rewardKinds';

/** A reward as shown in windows. */
export interface Prize {
  /** Path of its picture. */
  readonly picture: PicturePath;
  /** "x10"; a single thing needs none. */
  readonly amount?: string;
}

export interface ShownItem extends RewardEntry {
  readonly type: keyof typeof shownKinds;
}

export const prizeOf = ({ type, name, amount = 1 }: ShownItem): Prize => ({
  picture: shownKinds[type].picture(name),
  ...(amount > 1 && { amount: `x${amount}` }),
});

/** Shows resources by a richer picture where there is room for it: a heap of coins in place of one. */
export const heapOf =
  (heaps: Readonly<Partial<Record<string, string>>>) =>
  (item: ShownItem): Prize =>
    prizeOf({ ...item, name: heaps[item.name] ?? item.name });
