import type { Node } from '#engine/nodes/Node';
import { card } from '../kit/cards';
import { reward } from '../kit/pictures';
import type { Reward } from '../rewards/Reward';
import { prizeOf } from './Prize';

/** Something that the player will get. */
export function rewardCard(given: Reward): Node {
  const { picture, amount } = prizeOf(given);
  return card('gold', { width: 150, height: 150 }, reward(picture, { amount, size: 104, y: 6 }));
}
