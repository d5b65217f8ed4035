import type { RewardEntry } from '#board/tasks/Task';
import type { PicturePath } from '#engine/assets/PicturePaths';
import { shownKinds } from '../rewardKinds';

/** A reward as it is shown in windows. */
export interface Prize {
  /** The path of the picture. */
  readonly picture: PicturePath;
  /** The amount, such as "x10". A single piece has none. */
  readonly amount?: string;
}

export interface ShownItem extends RewardEntry {
  readonly type: keyof typeof shownKinds;
}

export const prizeOf = ({ type, name, amount = 1 }: ShownItem): Prize => ({
  picture: shownKinds[type].picture(name),
  ...(amount > 1 && { amount: `x${amount}` }),
});

/**
 * Chooses a richer picture for resources where there is enough space, for example a heap of coins instead of a single
 * one.
 */
export const heapOf =
  (heaps: Readonly<Partial<Record<string, string>>>) =>
  (item: ShownItem): Prize =>
    prizeOf({ ...item, name: heaps[item.name] ?? item.name });
