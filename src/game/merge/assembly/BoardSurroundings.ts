import type { ComponentFactory } from '#board/entities/ComponentFactory';
import type { EntityFactory } from '#board/entities/EntityFactory';
import type { ProbabilityTable } from '#board/entities/EntityProbability';
import type { World } from '#board/entities/World';
import type { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import type { EntitySystem } from '#board/systems/EntitySystem';
import type { ReactionTable } from '#board/systems/game-action/reaction';
import type { InventoryAdapter } from '#board/systems/inventory-system/InventorySystem';
import type { GridData } from '#board/systems/load/GridData';
import type { Rendering } from '#board/systems/render-system/RenderSystem';
import type { ITaskCollection } from '#board/tasks/TaskCollection';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { ICondition } from '#framework/conditions/ICondition';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import type { Deliveries } from '../deliveries/EntityTaskRegistry';
import type { StoredEntityPool } from '../inventory/EntityPoolAdapter';
import type { ItemCatalogue } from '../items/itemFamilies';
import type { StoryTaskCheck } from '../items/storyReplacements';
import type { EntityValidator } from '../MergeGame';
import type { StoryTaskGetter } from '../orders/MetaTaskFilter';
import type { EntitiesGetter } from '../orders/PresenterLoader';
import type { BoardModules } from '../sync/createSyncAdapter';
import type { MetaEntityRecord } from '../sync/EntityRecords';
import type { CompletedTutorials } from '../tutorial/AppTutorialRegistry';
import type { ScreenConditions } from '../tutorial/createTutorialConditions';
import type { InventoryInfo, StorageInfo } from '../tutorial/PlayerStepConditions';

/** What the game around a board supplies: who plays, what they have and how far they have come. */
export interface BoardSurroundings {
  /** The configuration documents, by key. */
  Documents: {
    entities: ItemCatalogue;
    state: { tiles: GridData };
    probability: Readonly<Record<string, readonly ProbabilityTable[]>>;
  };
  /** The player's progress, by module key. */
  MetaModules: BoardModules & {
    entityPool: StoredEntityPool & StorageInfo;
    inventory: { getInventoryEntities(): readonly (MetaEntityRecord | null)[] } & InventoryInfo;
    deliveryTasks: Deliveries;
    tutorials: CompletedTutorials;
  };
  UserItemManager: UserItemManager;
  InventoryAdapter: InventoryAdapter;
  OrderCollection: ITaskCollection;
  /** By its entities the orders are chosen. */
  EntityCollection: { setGetter(getter: EntitiesGetter): void };
  EntityFinder: ByConfigEntityFinder;
  StoryTaskGetter: StoryTaskGetter;
  StoryTaskCheck: StoryTaskCheck;
  NoEnergyCondition: ICondition;
  HasActiveMetaTaskCondition: ICondition;
  InventoryActionCondition: ICondition;
  /** Hears when all that happened on the board has been shown. */
  MergeEventEmitter: EventEmitter;
}

/** A board before its rules: its surroundings, and what its items are made and kept by. */
export interface BoardParts extends BoardSurroundings {
  componentFactory: ComponentFactory;
  entityFactory: EntityFactory;
  world: World;
  entitySystem: EntitySystem;
}

/** What only a screen has; `silentScreen` stands in where there is none. */
export interface BoardScreen {
  /** What draws the states. */
  Renderers: readonly Rendering[];
  /** What the player sees and hears of the states. */
  Reactions: ReactionTable;
  /** Lets the player touch only what a tutorial has lit up. */
  BackdropEntityValidator: EntityValidator;
  NoCurrentWindow: ICondition;
  /** What the tutorials ask of it. */
  ScreenConditions: ScreenConditions;
}
