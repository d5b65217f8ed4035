import { Run, type Tag } from './Run';
import type { Play, Playback, Step } from './Step';
import { seq } from './steps';

/** A sequence of steps for a target, which can be started as often as needed. */
export class Tween implements Step {
  target: object | undefined;
  tag: Tag;
  #steps: readonly Step[] = [];
  #run: Run | null = null;

  constructor(target?: object, tag: Tag = 0) {
    this.target = target;
    this.tag = tag;
  }

  /** Adds steps at the end. A run that was started before does not play them. */
  add(...steps: readonly Step[]): this {
    this.#steps = [...this.#steps, ...steps];
    return this;
  }

  get duration(): number {
    return seq(...this.#steps).duration;
  }

  /** For use as a part of another step. The tween's own target, if set, takes precedence. */
  play(target: object, playback: Playback): Play {
    return seq(...this.#steps).play(this.target ?? target, playback);
  }

  /** Starts with the first step. If it is running already, that run is stopped. */
  start(): Run {
    if (!this.target) throw new Error('A tween needs a target to start');
    this.stop();
    return (this.#run = new Run(this.target, this, this.tag));
  }

  stop(): void {
    this.#run?.stop();
  }

  /** Returns a new tween with the same steps, for the same target or another one. */
  copy(target = this.target): Tween {
    return new Tween(target, this.tag).add(...this.#steps);
  }
}
