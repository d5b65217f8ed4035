import type { PicturePath } from '#engine/assets/PicturePaths';
import { UserItemSpec } from '#game/player/UserItemConfig';
import { itemPath } from '#game/kit/pieces/pictures';
import type { Reward } from '#game/player/Reward';

/** A reward as shown in windows. */
export interface Prize {
  /** Path of its picture. */
  readonly picture: PicturePath;
  /** "x10"; a single thing needs none. */
  readonly amount?: string;
}

export const prizeOf = ({ type, name, amount = 1 }: Reward): Prize => ({
  picture: type === UserItemSpec.Entities ? itemPath(name) : `resources/user-items/${type}/${name}`,
  ...(amount > 1 && { amount: `x${amount}` }),
});
