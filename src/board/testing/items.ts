import type { EntityConfig } from '../entities/EntityFactory';

/** What nearly every item of a merge board can do. */
const ordinary = {
  render: {},
  animation: {},
  drag: {},
  moveOnDrop: {},
  selection: {},
  inventoryItem: {},
};

/** The types that a test board knows without being told. */
export const testEntities: Readonly<Record<string, EntityConfig>> = {
  world: {
    components: {
      input: {},
      state: {},
      tiles: {},
      saleOrder: {},
      inputQueue: {},
      inactiveTimer: {},
      help: {},
      selectionState: {},
    },
  },
  grid: { components: { render: {} } },
  cell: { components: { render: {} } },

  // Two of one kind merge into the next.
  a1: {
    components: { ...ordinary, merge: { entityType: 'a2' }, sale: { resource: 'resources/coin', cost: 1 } },
  },
  a2: {
    components: { ...ordinary, merge: { entityType: 'a3' }, sale: { resource: 'resources/coin', cost: 2 } },
  },
  a3: { components: ordinary },
  b1: { components: { ...ordinary, merge: { entityType: 'b2' } } },
  b2: { components: ordinary },

  /** Gives an "a1" for every tap. */
  gen: {
    components: {
      ...ordinary,
      tap: {},
      hold: {},
      emitOnTap: { type: 'random', target: 'emptyCell', entities: { a1: {} } },
    },
  },
  /** Stays where it is. */
  rock: { components: { render: {}, animation: {} } },
};
