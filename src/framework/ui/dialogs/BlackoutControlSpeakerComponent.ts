import { par, to } from '#engine/runs/steps';
import { ControlSpeakerComponent } from './SpeakerComponent';

interface Look {
  readonly color: number;
  readonly scaleX: number;
  readonly scaleY: number;
}

const CHANGE = 'blackout';

/** Makes listeners darker and a little smaller. */
export class BlackoutControlSpeakerComponent extends ControlSpeakerComponent {
  /** Seconds. */
  blackoutDuration = 0.2;
  blackoutColor = 0xa0a0a0;
  blackoutScale = 0.9;
  #normal: Look | null = null;

  override onLoad(): void {
    this.#keepLook();
  }

  override activate(duration?: number): Promise<void> {
    return this.#change(this.#keepLook(), duration);
  }

  override deactivate(duration?: number): Promise<void> {
    const { scaleX, scaleY } = this.#keepLook();
    const { blackoutColor: color, blackoutScale: scale } = this;
    return this.#change({ color, scaleX: scaleX * scale, scaleY: scaleY * scale }, duration);
  }

  /** Returns the look that the figure had before the first change. */
  #keepLook(): Look {
    const { color, scaleX, scaleY } = this.node;
    return (this.#normal ??= { color, scaleX, scaleY });
  }

  async #change({ color, ...scale }: Look, duration = this.blackoutDuration): Promise<void> {
    const { node } = this;
    node.stopRuns(CHANGE);
    // On an inactive node, a run would not advance.
    if (duration > 0 && node.activeInHierarchy)
      await node.run(par(to(duration, { color }), to(duration, scale)), CHANGE).done;
    else Object.assign(node, { color, ...scale });
  }
}
