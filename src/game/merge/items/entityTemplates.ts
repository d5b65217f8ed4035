import type { LockCreatorRecord } from '#board/components/LockCreatorComponents';
import type { Price } from '#board/components/ResourceComponents';
import type { ProbabilityTable } from '#board/entities/EntityProbability';
import {
  type MergeDecoratorType,
  MergeDecoratorTypes as Draw,
  MergeEmitTypes,
  type MergeLockType,
} from '../boardNames';
import type { componentRegistry } from './componentRegistry';

type Registry = typeof componentRegistry;

/** The options of the component with this key. A component without data has none. */
type OptionsOf<Key extends keyof Registry> = Registry[Key] extends new (options: infer Options) => unknown
  ? unknown extends Options
    ? Readonly<Record<string, never>>
    : Readonly<NonNullable<Options>>
  : never;

export type ItemComponents = { readonly [Key in keyof Registry]?: OptionsOf<Key> };

const MILLISECONDS = 1000;
const MINUTES = 60 * MILLISECONDS;

const ITEM_VIEW = [
  Draw.Sprite,
  Draw.MergeSuggest,
  Draw.Task,
  Draw.Web,
  Draw.Timer,
  Draw.Bubble,
  Draw.MaxLevel,
  Draw.Glow,
  Draw.Delivery,
];

const generatorView = (look: MergeDecoratorType) => [
  Draw.Sprite,
  Draw.MergeSuggest,
  Draw.Task,
  Draw.Web,
  Draw.Timer,
  look,
  Draw.Bubble,
  Draw.MaxLevel,
  Draw.Glow,
];

const emitAnywhere = { type: 'random', target: MergeEmitTypes.EmptyCell };
const emitBeside = { type: 'random', target: MergeEmitTypes.NeighborEmptyCell };

/** The contents belong to this one entity, not to its type, and are saved with it. */
const emitOwn = (state: ProbabilityTable) => ({ ...emitAnywhere, persistentState: true, state });

const lockForTime = (type: MergeLockType, duration: number): LockCreatorRecord => ({
  type: 'lockByTimer',
  lock: { type },
  timer: { duration },
});

export interface BubbleConfig {
  /** Minutes until the bubble bursts. */
  expiredTimeout: number;
  /** The item that remains if the player does not open the bubble. */
  entityOnExpired?: string;
}

export interface GeneratorConfig {
  entities?: ProbabilityTable;
  /**
   * Seconds to restore one part of the charge, by charge number. Without any, the generator disappears with its last
   * part.
   */
  chargePartRestoreDurations?: readonly number[];
  maxGenerationCount?: number;
  maxGenerationCountToRemove?: number;
  /** "tap", "auto" or both. */
  generatorType?: readonly string[];
  /** Whether each emit costs energy. */
  reduceEnergy?: boolean;
  generateOnRemove?: ProbabilityTable;
  preventMergeIfUsed?: boolean;
}

function generator({
  entities = {},
  chargePartRestoreDurations = [],
  maxGenerationCount = Infinity,
  maxGenerationCountToRemove,
  generatorType = ['tap'],
  reduceEnergy = false,
  generateOnRemove,
  preventMergeIfUsed = false,
}: GeneratorConfig): ItemComponents {
  const triggers = generatorType.map((trigger) => trigger.trim());
  const isAuto = triggers.includes('auto');
  const look = isAuto ? Draw.AutoGenerator : reduceEnergy ? Draw.Lightning : Draw.GeneratorAnim;
  return {
    render: { decorators: generatorView(look) },
    animation: {},
    drag: {},
    moveOnDrop: {},
    taskPart: {},
    tap: {},
    inventoryItem: {},
    reduceUnlockByResource: {},
    selection: {},
    hold: {},
    updateEntityProbabilityOnCreate: { emitComponent: 'emitOnTap' },
    charge: {
      maxPartCount: maxGenerationCount,
      partRestoreDurations: chargePartRestoreDurations.map((seconds) => seconds * MILLISECONDS),
    },
    lockOnChargeSpend: {
      maxEmitCount: maxGenerationCount,
      lockCreator: { type: 'lockByChargeSpend', lock: { type: 'lockByChargeSpend' } },
    },
    ...(triggers.includes('tap') && { emitOnTap: { ...emitAnywhere, entities } }),
    ...(isAuto && { emitAuto: { ...emitBeside, emitCount: maxGenerationCount, entities } }),
    ...(reduceEnergy && { reduceResourceOnEmit: { type: 'resources/energy', amount: 1 } }),
    ...(Number.isInteger(maxGenerationCountToRemove) && {
      removeOnEmit: { maxEmitCount: maxGenerationCountToRemove },
    }),
    ...(generateOnRemove && { emitOnRemove: { ...emitAnywhere, entities: generateOnRemove } }),
    ...(preventMergeIfUsed && { preventMergeOnEmit: {} }),
  };
}

/**
 * The components for which each field of the item catalogue stands. The records that place an item on the board can
 * have the same fields.
 */
export const entityTemplates = {
  /** An ordinary item. */
  base: {
    render: { decorators: ITEM_VIEW },
    animation: {},
    drag: {},
    moveOnDrop: {},
    taskPart: {},
    inventoryItem: {},
    selection: {},
  },

  web: { lock: { type: 'web' } },

  mergeIn: (entityType: string) => ({ merge: { entityType } }),

  saleCost: ({ cost, resource }: { cost: number; resource: string }) => ({
    sale: { cost, resource: `resources/${resource}` },
  }),

  /** The prices by lock type. For a generator without charge, it is the price of each minute until it is restored. */
  unlockCost: (prices: { readonly [Lock in MergeLockType]?: Price } = {}) => ({
    unlockByResource: { ...prices },
  }),

  saleCart: () => ({ saleOnDrop: {}, tap: {}, undoSaleOnTap: {} }),

  generator,

  box: ({ entities = {}, boxWeb = -1 }: { entities?: ProbabilityTable; boxWeb?: number }) => ({
    render: { decorators: [Draw.Sprite, Draw.BoxWeb] },
    animation: {},
    removeOnMergeNeighbor: {},
    removeOnUnlockNeighbor: {},
    emitOnRemove: emitOwn(entities),
    ...(boxWeb >= 0 && { boxWeb }),
  }),

  resource: ({ type, amount }: Price) => ({
    tap: {},
    collectResourceOnTap: {},
    resource: { type, amount },
    inventoryItem: {},
    selection: {},
  }),

  cloud: ({
    entities = {},
    removeOnResourceAmount,
    level,
    offset,
  }: {
    entities?: ProbabilityTable;
    removeOnResourceAmount?: Price;
    level?: number;
    offset?: readonly [x: number, y: number];
  }) => ({
    render: { decorators: [Draw.Sprite, Draw.LockByLevel] },
    animation: {},
    emitOnRemove: emitOwn(entities),
    ...(removeOnResourceAmount && { removeOnResourceAmount }),
    ...(level && offset && { level, offset }),
  }),

  /** `probability` is in percent. */
  generateWithProbabilityOnMerge: ({
    entity = '',
    probability = 100,
    options: { bubble } = { bubble: { expiredTimeout: 1 } },
  }: {
    entity?: string;
    probability?: number;
    options?: { bubble: BubbleConfig };
  }) => ({
    emitWithProbabilityOnMerge: { ...emitAnywhere, entities: { [entity]: { options: { bubble } } } },
    probabilityEmit: { probabilities: { emitWithProbabilityOnMerge: probability } },
  }),

  bubble: ({ expiredTimeout, entityOnExpired }: BubbleConfig) => ({
    lock: { type: 'bubble' },
    timer: { duration: expiredTimeout * MINUTES },
    removeOnTimerExpired: {},
    ...(entityOnExpired && { emitOnRemove: emitOwn({ [entityOnExpired]: {} }) }),
  }),

  /** The numbers have no effect: all types are equally likely. */
  generateOnRemove: (types: Readonly<Record<string, number>>) => ({
    render: { decorators: generatorView(Draw.Lightning) },
    emitOnRemove: {
      ...emitAnywhere,
      entities: Object.fromEntries(Object.keys(types).map((type) => [type, {}])),
    },
  }),

  removeOnTap: () => ({ tap: {}, removeOnTap: {} }),

  /** `expiredTimeout` is in seconds. */
  lockByTimer: ({ expiredTimeout }: { expiredTimeout: number }) => ({
    timer: { duration: expiredTimeout * MILLISECONDS },
    lock: { type: 'timer' },
    unlockByTimer: {},
  }),

  generateOnMerge: (type = '') => ({ emitOnMerge: { ...emitAnywhere, entities: { [type]: {} } } }),

  /** A delivery. It accepts the items of its task, travels for `duration` milliseconds, and is replaced by `entity`. */
  delivery: ({ duration, entity }: { duration: number; entity: string }) => ({
    render: {
      decorators: [Draw.DeliveryShine, Draw.Sprite, Draw.Timer, Draw.Progress, Draw.DeliveryArrow],
    },
    animation: {},
    drag: {},
    moveOnDrop: {},
    selection: {},
    task: {},
    lockOnCompleteEntityTask: { lockCreator: lockForTime('task', duration) },
    reduceUnlockByResource: {},
    removeOnUnlock: {},
    emitOnRemove: { ...emitAnywhere, entities: { [entity]: {} } },
  }),

  deliveryComplete: ({ entity }: { entity: string }) => ({
    render: { decorators: [Draw.DeliveryShine, Draw.Sprite, Draw.Lightning] },
    animation: {},
    drag: {},
    tap: {},
    moveOnDrop: {},
    selection: {},
    emitOnTap: { ...emitAnywhere, entities: {} },
    removeOnEmit: {},
    updateEntityProbabilityOnTaskComplete: { emitComponent: 'emitOnTap' },
    emitOnRemove: { ...emitAnywhere, entities: { [entity]: {} } },
  }),

  /** `delayTimeout` is in minutes. */
  chest: ({ openType, delayTimeout = 0 }: { openType: string; delayTimeout?: number }) => ({
    render: {
      decorators: [
        Draw.Sprite,
        Draw.Web,
        Draw.Timer,
        Draw.ClosedChest,
        Draw.Glow,
        Draw.MergeSuggest,
        Draw.Bubble,
        Draw.MaxLevel,
      ],
    },
    animation: {},
    drag: {},
    tap: {},
    moveOnDrop: {},
    inventoryItem: {},
    activation: {},
    uniqueActivation: {},
    reduceUnlockByResource: {},
    lockOnActivate: { lockCreator: lockForTime('delayTimer', delayTimeout * MINUTES) },
    removeOnUnlock: {},
    emitOnRemove: { ...emitAnywhere, entities: { [openType]: {} } },
  }),

  reduceTimer: ({
    resource = '',
    reduceBy,
    reduceCount,
  }: { resource?: string; reduceBy?: number; reduceCount?: number } = {}) => ({
    reduceTimer: { resource, reduceBy, reduceCount },
  }),

  mysteryChest: ({ entities = {} }: { entities?: ProbabilityTable } = {}) => ({
    render: { decorators: [Draw.Sprite] },
    animation: {},
    drag: {},
    tap: {},
    moveOnDrop: {},
    inventoryItem: {},
    emitOnRemove: emitAnywhere,
    activation: {},
    removeOnActivate: {},
    selectableEntityProbability: { entities, selectableEntitiesCount: 3, emitComponent: 'emitOnRemove' },
  }),

  metaTaskChangeEntity: ({ taskId, entityKey }: { taskId: number; entityKey: string }) => ({
    metaTaskChangeEntity: { taskId, entityKey },
  }),
} satisfies Record<string, ItemComponents | ((value: never) => ItemComponents)>;

type Templates = typeof entityTemplates;

/** The fields that an item may have, with the values that their templates take. */
export type TemplateFields = {
  readonly [Name in keyof Templates]?: Templates[Name] extends (value: infer Value) => unknown
    ? unknown extends Value
      ? Readonly<Record<string, never>>
      : Value
    : Readonly<Record<string, never>>;
};
