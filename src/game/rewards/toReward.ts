import type { Price } from '#board/components/ResourceComponents';
import type { Reward } from './Reward';

/** The board names resources in one word: "resources/coin". */
export function toReward({ type: resource, amount }: Price): Reward {
  const [type = '', name = ''] = resource.split('/');
  return { type, name, amount };
}
