import type { Price } from '#board/components/ResourceComponents';
import type { Reward } from '#game/player/Reward';

/** Converts a price of the board, whose type is "resources/coin", to a reward. */
export function toReward({ type: resource, amount }: Price): Reward {
  const [type = '', name = ''] = resource.split('/');
  return { type, name, amount };
}
