import type { BuiltPicture } from '#content/build/paths';

/** Small pictures with one meaning in the whole game. */
export const signs = {
  coin: 'resources/user-items/resources/coin',
  crystal: 'resources/user-items/resources/crystal',
  energy: 'resources/user-items/resources/energy',
  level: 'resources/user-items/resources/level',
  /** Points of a race. */
  cup: 'resources/user-items/resources/cup',
  clock: 'resources/common/clock',
  /** Marks what is done or has been taken. */
  tick: 'resources/common/tick',
  lock: 'resources/common/lock',
  /** Stands for an advertisement. */
  film: 'resources/common/film',
  /** Exchanges the offers. */
  again: 'windows/again',
  more: 'resources/common/round-plus',
} as const satisfies Readonly<Record<string, BuiltPicture>>;
