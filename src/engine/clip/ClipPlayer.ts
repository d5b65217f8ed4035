import { Component } from '../nodes/Component';
import { Listeners } from '../nodes/Listeners';
import { type Clip, type ClipTrack, sample } from './Clip';
import { type ClipEvent, ClipState } from './ClipState';

type Writer = (time: number) => void;

/** Plays clips on its node and the node's descendants. */
export class ClipPlayer extends Component {
  /** Played when no name is given. */
  defaultClip: Clip | null = null;
  readonly #clips = new Map<string, Clip>();
  /** The latest state of each clip by name, in the order in which they were started. */
  readonly #states = new Map<string, ClipState>();
  readonly #listeners = new Listeners();
  #current: ClipState | null = null;

  /** The clip started by the latest `play`, while it is still playing. */
  get current(): ClipState | null {
    return this.#current?.playing ? this.#current : null;
  }

  add(clip: Clip, name = clip.name): void {
    this.#clips.set(name, clip);
  }

  /** Stops all clips and starts this one at `from` seconds. Returns null and changes nothing if the name is unknown. */
  play(name?: string, from = 0): ClipState | null {
    const clip = this.#find(name);
    if (!clip) return null;
    this.stop();
    this.#current = this.#begin(name ?? clip.name, clip, from);
    return this.#current;
  }

  /** Starts a clip without stopping the others. */
  playAdditive(name: string): ClipState | null {
    const clip = this.#find(name);
    if (!clip) return null;
    this.stop(name);
    return this.#begin(name, clip, 0);
  }

  /** Stops one clip, or all if no name is given. */
  stop(name?: string): void {
    if (name !== undefined) this.#states.get(name)?.stop();
    else for (const state of [...this.#states.values()]) state.stop();
  }

  /** The state of the clip's latest start, also after it has ended. */
  state(name: string): ClipState | null {
    return this.#states.get(name) ?? null;
  }

  on(event: ClipEvent, fn: (state: ClipState) => unknown, owner?: object): void {
    this.#listeners.add(event, fn, owner, false);
  }

  off(event: ClipEvent, fn?: (state: ClipState) => unknown, owner?: object): void {
    this.#listeners.remove(event, fn, owner);
  }

  override update(dt: number): void {
    for (const state of [...this.#states.values()]) state.advance(dt);
  }

  /** Called when a clip reaches one of its events; for subclasses. */
  protected onClipEvent(_name: string): void {}

  protected override onRelease(): void {
    this.stop();
  }

  #find(name: string | undefined): Clip | null {
    if (!this.isValid) return null;
    const { defaultClip } = this;
    if (name === undefined || name === defaultClip?.name) return defaultClip;
    return this.#clips.get(name) ?? null;
  }

  #begin(name: string, clip: Clip, from: number): ClipState {
    const writers = clip.tracks.flatMap((track) => this.#writer(track) ?? []);
    const state: ClipState = new ClipState(clip, from, {
      pose: (time) => writers.forEach((write) => write(time)),
      pass: (event) => this.onClipEvent(event),
      tell: (event) => this.#listeners.emit(event, state),
    });
    this.#states.delete(name);
    this.#states.set(name, state);
    return state;
  }

  #writer(track: ClipTrack): Writer | null {
    const { node: path = '', prop } = track;
    const node = path ? this.node.find(path) : this.node;
    const target = node && [node, ...node.components].find((owner) => prop in owner);
    if (target) return (time) => void Reflect.set(target, prop, sample(track, time));
    console.warn(`Nothing for a clip to change: ${path}.${prop}`);
    return null;
  }
}
