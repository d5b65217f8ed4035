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
  #lit: Look | null = null;

  override onLoad(): void {
    void this.#normal;
  }

  override activate(duration?: number): Promise<void> {
    return this.#change(this.#normal, duration);
  }

  override deactivate(duration?: number): Promise<void> {
    const { scaleX, scaleY } = this.#normal;
    const { blackoutColor: color, blackoutScale: scale } = this;
    return this.#change({ color, scaleX: scaleX * scale, scaleY: scaleY * scale }, duration);
  }

  /** The look of the figure before the first change. */
  get #normal(): Look {
    const { color, scaleX, scaleY } = this.node;
    return (this.#lit ??= { color, scaleX, scaleY });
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
