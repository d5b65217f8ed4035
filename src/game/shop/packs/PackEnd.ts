import { Component } from '#engine/nodes/Component';

/** Seconds between two looks at the clock. */
const TICK = 0.5;

/** Tells when the time of a pack is over, by the device's clock: frames stand still while the phone sleeps. */
export class PackEnd extends Component {
  getTime!: () => number;
  onEnd!: () => void;

  override start(): void {
    this.schedule(() => this.getTime() <= 0 && this.onEnd(), TICK);
  }
}
