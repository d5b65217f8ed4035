import type { BuiltPicture } from '#content/build/paths';

/** Small pictures that have the same meaning in the whole game. */
export const signs = {
  coin: 'resources/user-items/resources/coin',
  crystal: 'resources/user-items/resources/crystal',
  energy: 'resources/user-items/resources/energy',
  level: 'resources/user-items/resources/level',
  /** The points of a tournament. */
  cup: 'resources/user-items/resources/cup',
  clock: 'resources/common/clock',
  /** Marks tasks that are done and rewards that were taken. */
  tick: 'resources/common/tick',
  lock: 'resources/common/lock',
  /** Marks buttons that show an advertisement. */
  film: 'resources/common/film',
  /** Replaces the present offers by others. */
  again: 'windows/again',
  more: 'resources/common/round-plus',
} as const satisfies Readonly<Record<string, BuiltPicture>>;
