import type { Node } from '#engine/nodes/Node';
import { card } from '#game/kit/pieces/cards';
import { reward } from '#game/kit/pieces/pictures';
import type { Reward } from '#game/player/Reward';
import { prizeOf } from './Prize';

/** A card with a reward that the player will get. */
export function rewardCard(given: Reward): Node {
  const { picture, amount } = prizeOf(given);
  return card('gold', { width: 150, height: 150 }, reward(picture, { amount, size: 104, y: 6 }));
}
