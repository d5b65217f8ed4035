import { frames } from '#engine/frames';
import { easings } from '#engine/runs/easings';
import { par, seq, set, to, wait } from '#engine/runs/steps';
import { random } from '#system/random';
import { SweepObjectStateComponent } from './SweepObjectStateComponent';

/** Lets the object hop once and disappear, like rubbish that is thrown away. */
export class GarbageObjectStateComponent extends SweepObjectStateComponent {
  protected override async animateToggle(isShown: boolean): Promise<void> {
    const { node, duration, delay, side, sweepInterval, sweepIndex } = this;
    if (node.active === isShown) return;
    const { y, angle } = node;
    const slot = Math.max(0, sweepIndex - 1) + 0.33 * random();
    const blink = 0.07 * duration;
    const toss = seq(
      to(blink, { scaleY: 0.9 }),
      par(
        to(blink, { scaleY: 1.05 }),
        to(0.53 * duration, { y: y + 30, angle: angle + 5 * side }, easings.cubicOut),
      ),
      to(0.33 * duration, { y, angle }, easings.cubicIn),
      par(to(blink, { scale: 0 }, easings.sineOut), to(duration, { opacity: 0 }, easings.sineOut)),
    );
    node.run(seq(wait(delay + sweepInterval * slot), toss, set({ active: isShown })));
    await frames.pause(delay + sweepInterval * (slot - 0.05));
  }
}
