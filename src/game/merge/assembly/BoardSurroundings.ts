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

/** How the board follows the tasks of the house. */
export interface BoardStory {
  StoryTaskGetter: StoryTaskGetter;
  StoryTaskCheck: StoryTaskCheck;
  HasActiveMetaTaskCondition: ICondition;
}

/** What the game around a board supplies: who plays, what they have and how far they have come. */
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
  /** Finds the items by which orders are chosen; the board hands it a getter of its own. */
  EntityCollection: { setGetter(getter: EntitiesGetter): void };
  EntityFinder: ByConfigEntityFinder;
  EntityInfoProducer: IEntityInfoProducer;
  NoEnergyCondition: ICondition;
  InventoryActionCondition: ICondition;
  /** Emits `MergePipelineSystemEvents`. */
  MergeEventEmitter: EventEmitter;
}

/** What all systems of one board are made from. */
export interface BoardParts extends BoardSurroundings {
  componentFactory: ComponentFactory;
  entityFactory: EntityFactory;
  world: World;
  entitySystem: EntitySystem;
}

/** What only a screen has. Without one, `silentScreen` takes its place. */
export interface BoardScreen {
  /** Draw the items, by world state. */
  Renderers: readonly Rendering[];
  /** Animations and sounds, by the world state that starts them. */
  Reactions: ReactionTable;
  /** Lets the player touch only what a tutorial has lit up. */
  BackdropEntityValidator: EntityValidator;
  NoCurrentWindow: ICondition;
  /** Only those that the screen can show: an invisible tutorial would block items without any explanation. */
  Tutorials: TutorialTable;
  /** Answer the questions of the tutorials about windows and targets. */
  ScreenConditions: ScreenConditions;
}
