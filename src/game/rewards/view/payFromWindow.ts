import { frames } from '#engine/frames';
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
/** Seconds for which a goal stays above the window, so that the player sees it counting. */
const COUNTING = 0.6;
/** The number of flights to each goal that was lifted above the window. */
const flights = new WeakMap<Node, number>();

/**
 * Lets rewards fly out of a window with their amounts, each from its own source or all from one node. Their goals are
 * lifted above the window for this time, since the shop covers the whole screen. Counters leave out the rewards until
 * they arrive. `isHeld` is for counters that leave them out already.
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
    .filter((goal) => flights.has(goal) || !backdropManager.hasHighlight(goal));
  if (!isHeld) for (const reward of rewards) flyingRewards.hold(reward);
  for (const goal of goals) {
    flights.set(goal, (flights.get(goal) ?? 0) + 1);
    backdropManager.highlight(goal, { input: false, group: 'foreground' });
  }
  inBackground(bounces.create(rewards).run());
  rewards.forEach((reward, i) => sayAmount(reward, reward.source ?? from, (rewards.length - 1) / 2 - i));
  await flyingRewards.pay(rewards, from, appear);
  inBackground(frames.pause(COUNTING).then(() => goals.forEach((goal) => lower(goal, backdropManager))));
}

/** Puts a goal back below the window, unless other rewards are flying to it. */
function lower(goal: Node, backdropManager: BackdropManager): void {
  const left = flights.get(goal)! - 1;
  if (left > 0) flights.set(goal, left);
  else {
    flights.delete(goal);
    backdropManager.unhighlight(goal);
  }
}
