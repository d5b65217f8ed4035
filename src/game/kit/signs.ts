/** Small pictures with one meaning in the whole game. */
export const signs = {
  coin: 'resources/user-items/resources/coin',
  crystal: 'resources/user-items/resources/crystal',
  energy: 'resources/user-items/resources/energy',
  level: 'resources/user-items/resources/level',
  /** Points of a race. */
  cup: 'resources/offers/widgets/cup',
  clock: 'resources/common/clock',
  /** Is done, or taken. */
  tick: 'resources/common/tick',
  lock: 'resources/common/lock',
  /** Has to be watched. */
  film: 'resources/common/film',
  /** Other goods for the same place. */
  again: 'windows/again',
  more: 'resources/common/round-plus',
} as const;
