import { ComponentFactory } from '#board/entities/ComponentFactory';
import { EntityFactory } from '#board/entities/EntityFactory';
import { HoldInputSystem } from '#board/input/HoldInputSystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { GameActionSystem } from '#board/systems/game-action/GameActionSystem';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import {
  ChargeSpendLockCreator,
  EntityLockFactory,
  TimerLockCreator,
} from '#board/systems/lock-system/EntityLockFactory';
import {
  CompositeMergeStrategy,
  PreventMergeOnEmitStrategy,
  SimpleMergeStrategy,
} from '#board/systems/merge-system/MergeStrategy';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import { EntityProbabilityPresetDataLoader } from '#board/systems/probability-system/EntityProbabilityPresetDataLoader';
import { RewardProbabilityFactory } from '#board/systems/probability-system/RewardProbabilityFactory';
import { RenderSystem } from '#board/systems/render-system/RenderSystem';
import { TaskLoader } from '#board/systems/task-system/TaskLoader';
import { TutorialDataLoader } from '#board/systems/tutorial-system/TutorialDataLoader';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { DI } from '#core/di/DI';
import type { Argument } from '#core/di/Descriptor';
import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import { Random } from '#core/random/Random';
import { componentRegistry } from '../items/componentRegistry';
import { CompositeEntityValidator } from './CompositeEntityValidator';
import { EntityTaskRegistry } from '../deliveries/EntityTaskRegistry';
import { entityTemplates } from '../items/entityTemplates';
import { generateId } from '../items/generateId';
import { GridEntityCollectionGetter } from '../orders/GridEntityCollectionGetter';
import { MergeGame } from '../MergeGame';
import { PresenterLoader } from '../orders/PresenterLoader';
import { SelectableEntityProbabilityValidator } from './SelectableEntityProbabilityValidator';
import { createReplacementGetter } from '../items/storyReplacements';
import { createTutorialConditions, withoutScreen } from '../tutorial/createTutorialConditions';
import { EntityChanges } from '../tutorial/EntityChanges';
import { SilentScenarioBuilder } from '../tutorial/SilentScenarioBuilder';
import {
  type BoardContext,
  type BoardParts,
  type BoardScreen,
  type BoardSurroundings,
  type Described,
  fieldOf,
  shared,
  system,
  type SystemEntry,
} from './BoardContext';
import { inputSystem, inputSystems } from './boardInput';
import { MergePipelineSystemEvents } from '../boardNames';
import { boardPipeline } from './boardPipeline';
import { entityTaskSystem, progressSystems } from './boardProgress';
import { ruleSystems } from './boardRules';
import { builtInEntityTypes } from '../items/builtInEntityTypes';
import { MergeEntityConfig } from '../items/MergeEntityConfig';

const world = shared('World');
const entitySystem = shared('EntitySystem');

export const silentTutorials: Argument<ReactionTable[number]> = DI.function(
  (builder: SilentScenarioBuilder) => [
    reaction(TutorialSystem.STATE_COMPLETE_TUTORIAL_STEP, builder),
    reaction(TutorialSystem.STATE_START_TUTORIAL_STEP, builder),
  ],
  DI.instance(SilentScenarioBuilder, {
    world,
    entityChanges: DI.instance(EntityChanges, {
      world,
      componentFactory: shared('ComponentFactory'),
      entityFinder: shared('EntityFinder'),
    }),
  }),
);

/** In the order in which they are built: each may refer to those before it, and to the surroundings. */
const boardParts: Described<BoardScreen & BoardParts> = {
  ComponentFactory: DI.instance(ComponentFactory, { classes: DI.raw(componentRegistry) }),
  EntityFactory: DI.instance(EntityFactory, {
    componentFactory: shared('ComponentFactory'),
    entities: DI.function(
      // With some hundred entries, a spread would take a third of the time in which a board opens.
      (catalogue: BoardSurroundings['Documents']['entities']) =>
        Object.assign({}, builtInEntityTypes, catalogue),
      fieldOf('Documents', 'entities'),
    ),
    componentTemplates: DI.raw(entityTemplates),
    idGenerator: generateId,
  }),
  World: DI.function((factory: EntityFactory) => factory.create('world'), shared('EntityFactory')),
  EntitySystem: DI.instance(EntitySystem, {
    world,
    factory: shared('EntityFactory'),
    random: DI.instance(Random),
  }),
  InputSystem: inputSystem,
  MergeSystem: DI.instance(MergeSystem, {
    world,
    entitySystem,
    strategy: DI.instance(CompositeMergeStrategy, [
      DI.instance(SimpleMergeStrategy),
      DI.instance(PreventMergeOnEmitStrategy),
    ]),
  }),
  EntityTaskRegistry: DI.instance(EntityTaskRegistry, {
    deliveries: fieldOf('MetaModules', 'deliveryTasks'),
    getStoryTask: shared('StoryTaskGetter'),
    isStoryTaskReady: shared('StoryTaskCheck'),
  }),
  EntityTaskSystem: entityTaskSystem,
  EntityLockFactory: DI.instance(EntityLockFactory, {
    creators: {
      lockByTimer: DI.instance(TimerLockCreator),
      lockByChargeSpend: DI.instance(ChargeSpendLockCreator),
    },
  }),
  ReplacementGetter: DI.function(
    createReplacementGetter,
    DI.raw(MergeEntityConfig),
    shared('StoryTaskCheck'),
  ),
  RewardProbabilityFactory: DI.instance(RewardProbabilityFactory, {
    getReplacement: shared('ReplacementGetter'),
  }),

  // Nothing to see and nobody to teach, as long as no screen takes these places.
  Renderers: [],
  Reactions: [silentTutorials],
  BackdropEntityValidator: { validate: () => true },
  NoCurrentWindow: { check: () => true },
  ScreenConditions: DI.raw(withoutScreen),

  TutorialConditions: DI.function(createTutorialConditions, {
    entityFinder: shared('EntityFinder'),
    userItemManager: shared('UserItemManager'),
    modules: shared('MetaModules'),
    screen: shared('ScreenConditions'),
  }),
  GameActionSystem: DI.instance(GameActionSystem, { world, pipeline: shared('Reactions') }),
};

const loadSystem = system(LoadSystem, {
  world,
  loaders: [
    {
      loader: DI.instance(PresenterLoader, {
        presenter: shared('EntityCollection'),
        entityCollectionGetter: DI.instance(GridEntityCollectionGetter, { world }),
      }),
    },
    { key: 'tiles', loader: DI.instance(GridDataLoader, { world, entitySystem }) },
    { key: 'tasks', loader: DI.instance(TaskLoader, { world, taskCollection: shared('OrderCollection') }) },
    { key: 'tutorial', loader: DI.instance(TutorialDataLoader, { world }) },
    {
      key: 'entityProbabilityPreset',
      loader: DI.instance(EntityProbabilityPresetDataLoader, {
        world,
        preset: fieldOf('Documents', 'probability'),
      }),
    },
  ],
});

const screenSystems: readonly SystemEntry[] = [
  system(RenderSystem, { world, renderers: shared('Renderers') }),
  [GameActionSystem.KEY, shared('GameActionSystem')],
];

/**
 * A board that is built anew for every visit. The same rules play with a screen and without one: `entries` take
 * the places of those of the same name.
 */
export const createMergeGame = (
  surroundings: Described<BoardSurroundings>,
  entries: Partial<Described<BoardContext>> = {},
): InstanceBuilderDI<MergeGame> =>
  DI.instance(MergeGame, {
    world,
    systems: [loadSystem, ...inputSystems, ...ruleSystems, ...progressSystems, ...screenSystems],
    pipeline: boardPipeline,
    inputTrigers: { [HoldInputSystem.KEY]: [HoldInputSystem.Events.Input] },
    entityValidator: DI.instance(CompositeEntityValidator, {
      validators: [shared('BackdropEntityValidator'), DI.instance(SelectableEntityProbabilityValidator)],
    }),
    pipelineSystemEmitter: shared('MergeEventEmitter'),
    relaySystemEvents: {
      [GameActionSystem.KEY]: [[GameActionSystem.EVENT_SETTLED_END, MergePipelineSystemEvents.ANIMATION_END]],
    },
  }).ctx({ ...surroundings, ...boardParts, ...entries });
