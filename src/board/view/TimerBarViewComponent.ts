import type { ProgressBar } from '#engine/drawing/ProgressBar';
import type { TimerComponent } from '../components/TimerComponent';
import { entityTimes, progressOf } from './entityTimes';
import { TimerViewComponent } from './TimerViewComponent';

/** A bar that fills while an item is locked for some time, or recharges. */
export class TimerBarViewComponent extends TimerViewComponent {
  bar!: ProgressBar;
  /** How often the bar is drawn until it is full. */
  segments = 100;

  /** A generator with some of its charge left can be used, and shows no bar. */
  protected override isRunning(timer: TimerComponent): boolean {
    return timer.entity?.hasEnabledComponent('charge')
      ? timer.entity.hasEnabledComponent('unlockByChargePartRestore')
      : super.isRunning(timer);
  }

  protected override run(timer: TimerComponent): Promise<void> {
    const { entity } = timer;
    const charge = entity?.getEnabledComponent('charge') ?? null;
    // Each part of a charge has a timer of its own.
    const times = () => entityTimes((charge && entity?.getComponent('timer')) ?? timer, charge);
    this.node.active = true;
    return this.redraw(times().timeLeft / 1000 / this.segments, () => {
      this.bar.progress = progressOf(times());
      return !times().isExpired;
    });
  }
}
