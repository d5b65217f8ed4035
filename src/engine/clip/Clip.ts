import { type EaseName, easings } from '../runs/easings';
import { mixOf } from '../runs/values';
import type { TimedEvent } from './Playhead';

/** Changes of properties over time, for a node and what stands below it. */
export interface Clip {
  readonly name: string;
  /** Seconds. */
  readonly duration: number;
  /** How often it plays; `Infinity` is for ever. */
  readonly repeat?: number;
  readonly tracks: readonly ClipTrack[];
  /** In the order of time. */
  readonly events?: readonly TimedEvent[];
}

export interface ClipTrack {
  /** The names on the way down from the player's node, "card/icon"; that node itself when not given. */
  readonly node?: string;
  /** Of the node, or of the first of its components that has one of that name. */
  readonly prop: string;
  readonly keys: readonly ClipKey[];
}

/** The ease bends the way to the next key. Numbers blend, colours by channel; anything else changes at its key. */
export type ClipKey = readonly [time: number, value: unknown, ease?: EaseName];

/** What a track shows at a time; before the first key it is that key's value. */
export function sample({ prop, keys }: ClipTrack, time: number): unknown {
  let index = keys.length - 1;
  while (index > 0 && keys[index]![0] > time) index--;
  const from = keys[index];
  const to = keys[index + 1];
  if (!from) return undefined;
  const [start, value, ease] = from;
  if (!to || time <= start || typeof value !== 'number' || typeof to[1] !== 'number') return value;
  const share = (time - start) / (to[0] - start);
  return mixOf(prop)(value, to[1], ease ? easings[ease](share) : share);
}
