/** Objects that are more than pictures. A prefab of the game contains all their looks. */
export const readyMade = [
  'gate',
  'fountain',
  'pyramide',
  'metaChest',
  'chandelier',
  'vase',
  'vase_fireplace',
  'doggoBush',
  'small_fountain',
  'fireplace',
  'egyptian_treasures',
  'anubis',
] as const;

export type ReadyMade = (typeof readyMade)[number];

export const isReadyMade = (name: string | undefined): name is ReadyMade =>
  readyMade.some((other) => other === name);
