import { type EaseName, easings } from '../runs/easings';
import { mixOf } from '../runs/values';
import type { TimedEvent } from './Playhead';

/** An animation of properties of a node and its descendants. */
export interface Clip {
  readonly name: string;
  /** Seconds. */
  readonly duration: number;
  /** How often it plays; 1 if not given. */
  readonly repeat?: number;
  readonly tracks: readonly ClipTrack[];
  /** Sorted by time. */
  readonly events?: readonly TimedEvent[];
}

export interface ClipTrack {
  /** Path of names below the player's node, such as "card/icon"; the player's own node if not given. */
  readonly node?: string;
  /** A property of the node, or else of the first of its components that has one of this name. */
  readonly prop: string;
  readonly keys: readonly ClipKey[];
}

/**
 * The easing applies from this key to the next. Numbers are interpolated, colours channel by channel; values of other
 * types change when their key is reached.
 */
export type ClipKey = readonly [time: number, value: unknown, ease?: EaseName];

/** The value of a track at a time. Before the first key it is the first key's value. */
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
