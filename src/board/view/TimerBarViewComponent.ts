import { now } from '#core/time/now';
import type { ProgressBar } from '#engine/drawing/ProgressBar';
import type { Node } from '#engine/nodes/Node';
import { Run } from '#engine/runs/Run';
import { repeat, seq, to } from '#engine/runs/steps';
import type { TimerComponent } from '../components/TimerComponent';
import { entityTimes, progressOf } from './entityTimes';
import { TimerViewComponent } from './TimerViewComponent';

interface Acceleration {
  readonly timer: TimerComponent;
  readonly startTimeLeft?: number;
  readonly duration: number;
}

/** A bar that fills while an item is locked for some time, or recharges. */
export class TimerBarViewComponent extends TimerViewComponent {
  bar!: ProgressBar;
  /** The number of steps in which the bar is filled. */
  segments = 100;
  /** An icon that pulses while the player skips some of the time. */
  icon: Node | null = null;

  /** A generator with some of its charge left can be used, and shows no bar. */
  protected override isRunning(timer: TimerComponent): boolean {
    return timer.entity?.hasEnabledComponent('charge')
      ? timer.entity.hasEnabledComponent('unlockByChargePartRestore')
      : super.isRunning(timer);
  }

  protected override run(timer: TimerComponent): Promise<void> {
    const { entity } = timer;
    const charge = entity?.getEnabledComponent('charge') ?? null;
    // Get the timer again for every step, because each part of a charge has its own.
    const times = () => entityTimes((charge && entity?.getComponent('timer')) ?? timer, charge);
    this.node.active = true;
    // Draw at least every second: parts that were restored while the player was away are counted after the first drawing.
    return this.redraw(Math.min(1, times().timeLeft / 1000 / this.segments), () => {
      this.bar.progress = progressOf(times());
      return !times().isExpired;
    });
  }

  /**
   * Fills the bar quickly, within `duration` seconds, when the player has skipped some of the time. Without a charge,
   * the bar starts at `startTimeLeft`, in milliseconds.
   */
  async accelerateTimer({ timer, startTimeLeft = 0, duration }: Acceleration): Promise<void> {
    await this.stopTimer();
    this.node.active = true;
    const { entity } = timer;
    const charge = entity?.getEnabledComponent('charge') ?? null;
    const times = entityTimes(timer, charge);
    const at = (timeLeft: number) => ({ progress: progressOf({ ...times, timeLeft }) });
    Object.assign(this.bar, at(charge ? now() - timer.startTime + times.timeLeft : startTimeLeft));
    const size = (scale: number) => to(duration / 4, { scale });
    this.icon?.run(repeat(2, seq(size(0.9), size(1))));
    await new Run(this.bar, to(duration, at(Math.max(0, times.timeLeft - timer.skipDuration)))).done;
    const next = entity?.getEnabledComponent('timer');
    if (next && !next.isExpired) void this.startTimer(next);
  }
}
