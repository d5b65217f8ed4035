import type { Node } from '#engine/nodes/Node';
import { inBackground } from '#framework/inBackground';
import type { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import type { Appearance, FlyingRewards } from './FlyingRewards';
import type { ShownReward } from './RewardNodeGenerator';
import { RewardWindowBounceAnimationCreator } from './RewardWindowBounceAnimationCreator';
import { sayAmount } from './sayAmount';

export interface WindowRewards {
  readonly flyingRewards: FlyingRewards;
  readonly backdropManager: BackdropManager;
}

const bounces = new RewardWindowBounceAnimationCreator();

/**
 * Lets rewards fly out of a window, each from its own source or all from one node, and says how much they are. What they
 * fly to is lifted above the window meanwhile: the shop covers all of the screen. Counters leave them out until they
 * arrive; `isHeld` if they do so already.
 */
export async function payFromWindow(
  rewards: readonly ShownReward[],
  from: Node,
  { flyingRewards, backdropManager }: WindowRewards,
  appear?: Appearance,
  isHeld = false,
): Promise<void> {
  const goals = rewards
    .flatMap((reward) => flyingRewards.goalOf(reward) ?? [])
    .filter((goal) => !backdropManager.hasHighlight(goal));
  if (!isHeld) for (const reward of rewards) flyingRewards.hold(reward);
  for (const goal of goals) backdropManager.highlight(goal, { input: false, group: 'foreground' });
  inBackground(bounces.create(rewards).run());
  await Promise.all(
    rewards.map((reward, i) => {
      const { source = from } = reward;
      sayAmount(reward, source, rewards.length - 1 - i);
      return flyingRewards.pay(reward, source, appear);
    }),
  );
  for (const goal of goals) backdropManager.unhighlight(goal);
}
