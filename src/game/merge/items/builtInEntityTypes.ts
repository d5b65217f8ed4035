import type { ComponentsConfig } from '#board/entities/EntityFactory';
import type { TemplateFields } from './entityTemplates';

/** The entity types that are no items: the world, the grid, its cells. */
export const builtInEntityTypes = {
  world: {
    components: {
      input: {},
      state: {},
      tiles: {},
      render: {},
      tasks: {},
      saleOrder: {},
      inputQueue: {},
      inactiveTimer: {},
      tutorial: {},
      help: {},
      entityProbabilityPreset: {},
      selectionState: {},
    },
  },
  grid: { components: { render: {} } },
  cell: { components: { render: { decorators: ['cell'] } } },
  'cloud-1': { cloud: {} },
  'delivery-1': {
    delivery: { duration: 5000, entity: 'delivery-2' },
    unlockCost: { task: { type: 'resources/crystal', amount: 10 } },
  },
  'delivery-2': { deliveryComplete: { entity: 'delivery-1' } },
} satisfies Record<string, TemplateFields & { components?: ComponentsConfig }>;
