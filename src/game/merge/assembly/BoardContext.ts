import type { ComponentFactory } from '#board/entities/ComponentFactory';
import type { EntityFactory } from '#board/entities/EntityFactory';
import type { ProbabilityTable } from '#board/entities/EntityProbability';
import type { World } from '#board/entities/World';
import type { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import type { InputSystem } from '#board/input/InputSystem';
import type { SystemKey } from '#board/systems/Engine';
import type { EntitySystem } from '#board/systems/EntitySystem';
import type { GameActionSystem } from '#board/systems/game-action/GameActionSystem';
import type { ReactionTable } from '#board/systems/game-action/reaction';
import type { InventoryAdapter } from '#board/systems/inventory-system/InventorySystem';
import type { GridData } from '#board/systems/load/GridData';
import type { EntityLockFactory } from '#board/systems/lock-system/EntityLockFactory';
import type { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import type { RewardProbabilityFactory } from '#board/systems/probability-system/RewardProbabilityFactory';
import type { Rendering } from '#board/systems/render-system/RenderSystem';
import type { System } from '#board/systems/System';
import type { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import type { TutorialStepConditions } from '#board/systems/tutorial-system/TutorialStepCondition';
import type { ITaskCollection } from '#board/tasks/TaskCollection';
import { DI } from '#core/di/DI';
import type { Argument, Descriptor } from '#core/di/Descriptor';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { ICondition } from '#framework/conditions/ICondition';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import type { Deliveries, EntityTaskRegistry } from '../deliveries/EntityTaskRegistry';
import type { StoredEntityPool } from '../inventory/EntityPoolAdapter';
import type { EntityValidator } from '../MergeGame';
import type { StoryTaskGetter } from '../orders/MetaTaskFilter';
import type { EntitiesGetter } from '../orders/PresenterLoader';
import type { StoryTaskCheck } from '../items/storyReplacements';
import type { BoardModules } from '../sync/createSyncAdapter';
import type { MetaEntityRecord } from '../sync/EntityRecords';
import type { CompletedTutorials } from '../tutorial/AppTutorialRegistry';
import type { ScreenConditions } from '../tutorial/createTutorialConditions';
import type { InventoryInfo, StorageInfo } from '../tutorial/PlayerStepConditions';
import type { ItemCatalogue } from '../items/itemFamilies';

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

/** What only a screen has. A board without one goes on in silence. */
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

/** What the systems of one board share. */
export interface BoardParts {
  ComponentFactory: ComponentFactory;
  EntityFactory: EntityFactory;
  World: World;
  EntitySystem: EntitySystem;
  MergeSystem: MergeSystem;
  InputSystem: InputSystem;
  GameActionSystem: GameActionSystem;
  EntityTaskRegistry: EntityTaskRegistry;
  EntityTaskSystem: EntityTaskSystem;
  EntityLockFactory: EntityLockFactory;
  /** What the story has made of a type; null when it is still that. */
  ReplacementGetter: (type: string) => string | null;
  RewardProbabilityFactory: RewardProbabilityFactory;
  TutorialConditions: TutorialStepConditions;
}

export type BoardContext = BoardSurroundings & BoardScreen & BoardParts;

/** A table in which each entry is written out or described. */
export type Described<Entries> = { readonly [Name in keyof Entries]: Argument<Entries[Name]> };

/** The entry of that name, one object wherever the board's tables refer to it. */
export const shared = <Name extends keyof BoardContext>(name: Name): Descriptor<BoardContext[Name]> =>
  DI.ctx(name);

/** One document, or one module. */
export const fieldOf = <
  Name extends 'Documents' | 'MetaModules',
  Field extends keyof BoardSurroundings[Name],
>(
  name: Name,
  field: Field,
): Descriptor<BoardSurroundings[Name][Field]> =>
  DI.function((entry: BoardSurroundings[Name]) => entry[field], shared(name));

export type SystemEntry = readonly [key: SystemKey, system: Descriptor<System>];

/** A system under the key of its class. */
export const system = <Options>(
  type: { readonly KEY: SystemKey; new (options: Options): System },
  options: Argument<NoInfer<Options>>,
): SystemEntry => [type.KEY, DI.instance(type, options)];
