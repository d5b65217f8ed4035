import { Component } from '#engine/nodes/Component';
import type { TimerComponent } from '../components/TimerComponent';

/** Shows the time until an item is ready. The node is hidden while no timer is running. */
export abstract class TimerViewComponent extends Component {
  #timer: TimerComponent | null = null;

  protected get timer(): TimerComponent | null {
    return this.#timer;
  }

  /** The promise resolves when the timer has expired, or at once if there is nothing to show. */
  async startTimer(timer: TimerComponent | null): Promise<void> {
    if (timer === this.#timer) return;
    this.#timer = timer;
    if (timer && this.isRunning(timer)) await this.run(timer);
    else await this.hide();
  }

  async stopTimer(): Promise<void> {
    this.#timer = null;
    this.unschedule();
    await this.hide();
  }

  protected isRunning(timer: TimerComponent): boolean {
    return timer.timeLeft > 0;
  }

  /** Shows the node and keeps it up to date until the timer expires. */
  protected abstract run(timer: TimerComponent): Promise<void>;

  protected async hide(): Promise<void> {
    this.node.active = false;
  }

  /** Calls `draw` now and every `interval` seconds, until it returns false. */
  protected redraw(interval: number, draw: () => boolean): Promise<void> {
    if (!draw()) return Promise.resolve();
    return new Promise((resolve) => {
      const next = () => {
        if (draw()) return;
        this.unschedule(next);
        resolve();
      };
      this.unschedule();
      this.schedule(next, interval);
    });
  }
}
