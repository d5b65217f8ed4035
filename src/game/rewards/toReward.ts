import type { Price } from '#board/components/ResourceComponents';
import type { RewardEntry } from '#board/tasks/Task';

/** Converts a price of the board, whose type is "resources/coin", to a reward. */
export function toReward({ type: resource, amount }: Price): RewardEntry {
  const [type = '', name = ''] = resource.split('/');
  return { type, name, amount };
}
