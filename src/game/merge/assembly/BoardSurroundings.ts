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
import type { Autosave } from '#framework/storage/Autosave';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import type { Deliveries } from '../deliveries/EntityTaskRegistry';
import type { IEntityInfoProducer } from '../info/EntityInfoProducer';
import type { ItemCatalogue } from '../items/itemFamilies';
import type { StoryTaskCheck } from '../items/storyReplacements';
import type { EntityValidator } from '../MergeGame';
import type { EntityPoolMetaModule } from '../modules/EntityPoolMetaModule';
import type { StoryTaskGetter } from '../orders/MetaTaskFilter';
import type { EntitiesGetter } from '../orders/PresenterLoader';
import type { BoardModules } from '../sync/createSyncAdapter';
import type { MetaEntityRecord } from '../sync/EntityRecords';
import type { CompletedTutorials, TutorialTable } from '../tutorial/AppTutorialRegistry';
import type { ScreenConditions } from '../tutorial/createTutorialConditions';
import type { InventoryInfo } from '../tutorial/PlayerStepConditions';

/** The state of the tasks of the house, on which orders, deliveries and hints depend. */
export interface BoardStory {
  StoryTaskGetter: StoryTaskGetter;
  StoryTaskCheck: StoryTaskCheck;
  HasActiveMetaTaskCondition: ICondition;
}

/** Everything that a board needs from the rest of the game, such as the player's items and progress. */
export interface BoardSurroundings extends BoardStory {
  /** The configuration documents, by key. */
  Documents: {
    entities: ItemCatalogue;
    state: { tiles: GridData };
    probability: Readonly<Record<string, readonly ProbabilityTable[]>>;
  };
  Autosave: Autosave;
  /** The player's progress, by module key. */
  MetaModules: BoardModules & {
    entityPool: EntityPoolMetaModule;
    inventory: { getInventoryEntities(): readonly (MetaEntityRecord | null)[] } & InventoryInfo;
    deliveryTasks: Deliveries;
    tutorials: CompletedTutorials;
  };
  UserItemManager: UserItemManager;
  InventoryAdapter: InventoryAdapter;
  OrderCollection: ITaskCollection;
  /** The items by which orders are chosen. An open board sets a getter for its own items. */
  EntityCollection: { setGetter(getter: EntitiesGetter): void };
  EntityFinder: ByConfigEntityFinder;
  EntityInfoProducer: IEntityInfoProducer;
  NoEnergyCondition: ICondition;
  InventoryActionCondition: ICondition;
  /** Emits `MergePipelineSystemEvents`. */
  MergeEventEmitter: EventEmitter;
}

/** The parts from which all systems of a board are created. */
export interface BoardParts extends BoardSurroundings {
  componentFactory: ComponentFactory;
  entityFactory: EntityFactory;
  world: World;
  entitySystem: EntitySystem;
}

/** The parts of a board that need a screen. Without a screen, `silentScreen` replaces them. */
export interface BoardScreen {
  /** The renderers that draw items, by world state. */
  Renderers: readonly Rendering[];
  /** Animations and sounds, by the world state that starts them. */
  Reactions: ReactionTable;
  /** While a tutorial dims the board, accepts only the items that can be touched. */
  BackdropEntityValidator: EntityValidator;
  NoCurrentWindow: ICondition;
  /** The tutorials that the screen can show. An invisible tutorial would block items without any explanation. */
  Tutorials: TutorialTable;
  /** The conditions of tutorial steps that depend on windows and on visible targets. */
  ScreenConditions: ScreenConditions;
}
