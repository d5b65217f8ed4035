import type { EntityConfig } from '../entities/EntityFactory';

/** The components of an ordinary item. */
const ordinary = {
  render: {},
  animation: {},
  drag: {},
  moveOnDrop: {},
  selection: {},
  inventoryItem: {},
};

/** The entity types that every test board has. */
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

  // Two items of the same type merge into the next one.
  a1: {
    components: { ...ordinary, merge: { entityType: 'a2' }, sale: { resource: 'resources/coin', cost: 1 } },
  },
  a2: {
    components: { ...ordinary, merge: { entityType: 'a3' }, sale: { resource: 'resources/coin', cost: 2 } },
  },
  a3: { components: ordinary },
  b1: { components: { ...ordinary, merge: { entityType: 'b2' } } },
  b2: { components: ordinary },

  /** Emits an "a1" for every tap. */
  gen: {
    components: {
      ...ordinary,
      tap: {},
      hold: {},
      emitOnTap: { type: 'random', target: 'emptyCell', entities: { a1: {} } },
    },
  },
  /** Cannot be moved. */
  rock: { components: { render: {}, animation: {} } },
};
