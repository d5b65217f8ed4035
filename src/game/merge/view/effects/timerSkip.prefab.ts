import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import { easings } from '#engine/runs/easings';
import { by, par, seq, to, wait } from '#engine/runs/steps';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { icon } from '#game/kit/pieces/pictures';

/** The effect of a timer that has been skipped. */
function build() {
  const clock = icon('merge/images/board/clock', 64, { scale: 0.4 });
  const pass = par(
    to(0.3, { scale: 1.2 }, easings.backOut),
    by(0.5, { angle: -360 }, easings.sineInOut),
    seq(wait(0.3), to(0.2, { scale: 0.6, opacity: 0 })),
  );
  const items = { timer: { create: () => new ActionAnimation(clock, pass) } };
  return tree('timerSkip', { zIndex: 15 }, clock, has(AnimationControllerComponent, { items }));
}

export const timerSkip = definePrefab('merge/prefabs/effects/timerSkip', build, ['merge/images/board']);
