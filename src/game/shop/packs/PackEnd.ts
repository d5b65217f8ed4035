import { Component } from '#engine/nodes/Component';

/** Seconds between two checks of the clock. */
const TICK = 0.5;

/** Reports the end of a pack's time. It checks the device's clock, since frames stop while the phone sleeps. */
export class PackEnd extends Component {
  getTime!: () => number;
  onEnd!: () => void;

  override start(): void {
    this.schedule(() => this.getTime() <= 0 && this.onEnd(), TICK);
  }
}
