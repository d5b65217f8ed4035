import type { RewardEntry } from '#board/tasks/Task';
import type { Node } from '#engine/nodes/Node';
import type { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import type { Appearance, FlyingRewards } from './FlyingRewards';

export interface WindowRewards {
  readonly flyingRewards: FlyingRewards;
  readonly backdropManager: BackdropManager;
}

/**
 * Lets rewards fly out of a window. What they fly to is lifted above the window meanwhile: the shop covers all of the
 * screen. Counters count when the rewards arrive, unless they have done so already.
 */
export async function payFromWindow(
  rewards: readonly RewardEntry[],
  from: Node,
  { flyingRewards, backdropManager }: WindowRewards,
  appear?: Appearance,
  isCounted = false,
): Promise<void> {
  const goals = rewards
    .flatMap((reward) => flyingRewards.goalOf(reward) ?? [])
    .filter((goal) => !backdropManager.hasHighlight(goal));
  if (!isCounted) for (const reward of rewards) flyingRewards.hold(reward);
  for (const goal of goals) backdropManager.highlight(goal, { input: false, group: 'foreground' });
  await Promise.all(rewards.map((reward) => flyingRewards.pay(reward, from, appear)));
  for (const goal of goals) backdropManager.unhighlight(goal);
}
