import { Run, type Tag } from './Run';
import type { Play, Playback, Step } from './Step';
import { seq } from './steps';

/** Steps in a row for one target: built first, started when needed, as often as needed. */
export class Tween implements Step {
  target: object | undefined;
  tag: Tag;
  #steps: readonly Step[] = [];
  #run: Run | null = null;

  constructor(target?: object, tag: Tag = 0) {
    this.target = target;
    this.tag = tag;
  }

  /** Takes part in the next start. */
  add(...steps: readonly Step[]): this {
    this.#steps = [...this.#steps, ...steps];
    return this;
  }

  get duration(): number {
    return seq(...this.#steps).duration;
  }

  /** Within another step, a tween keeps its own target if it has one. */
  play(target: object, playback: Playback): Play {
    return seq(...this.#steps).play(this.target ?? target, playback);
  }

  /** Begins at the first step, also when it is running. */
  start(): Run {
    if (!this.target) throw new Error('A tween needs a target to start');
    this.stop();
    return (this.#run = new Run(this.target, this, this.tag));
  }

  stop(): void {
    this.#run?.stop();
  }

  /** The same steps for another target. */
  copy(target = this.target): Tween {
    return new Tween(target, this.tag).add(...this.#steps);
  }
}
