import type { RewardEntry } from '#board/tasks/Task';
import type { Node } from '#engine/nodes/Node';
import { par, seq, to } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';
import { AcceptAnimation } from '#game/kit/tweens/gestures';
import { UserItemSpec } from '#game/player/UserItemConfig';

/** The movement of a node when a reward arrives there. Counters swing, and other nodes shrink for a moment. */
export function acceptReward({ type }: Pick<RewardEntry, 'type'>, goal: Node): Tween {
  if (type !== UserItemSpec.Resources) return new AcceptAnimation(goal);
  const tilt = (duration: number, angle: number) => to(duration, { angle });
  const size = (duration: number, scale: number) => to(duration, { scale });
  return new Tween(goal).add(
    par(
      seq(tilt(0.1, 3), tilt(0.07, -2), tilt(0.06, 4), tilt(0.07, -2), tilt(0.13, 0)),
      seq(size(0.17, 1.2), size(0.06, 1.2), size(0.2, 0.9), size(0.14, 1)),
    ),
  );
}
