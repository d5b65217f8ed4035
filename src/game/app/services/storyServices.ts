import type { ServiceTable } from '#core/di/DI';
import { one } from '#core/di/plain';
import { dialogProducer } from '#framework/scenarios/producers/dialogs';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import { SceneManager } from '#framework/scenes/SceneManager';
import { sceneParts, sceneSteps } from '#game/actions/scenarios/sceneSteps';
import {
  itemTargets,
  keyTargets,
  mapTargets,
  nodePaths,
  orderTargets,
  sceneHolders,
} from '#game/actions/scenarios/targets';
import { HouseStory } from '#game/house/story/HouseStory';
import { latestPoint, taskMarkTargets } from '#game/house/story/houseTargets';
import { offerWindows } from '#game/house/story/offerWindows';
import { pageSteps } from '#game/house/story/pageSteps';
import { MapPointResolver } from '#game/house/story/StoryContext';
import { storyProducers } from '#game/house/story/storyProducers';
import { StoryTeller } from '#game/house/story/StoryTeller';
import { CollectionKeys } from '#game/house/tasks/AdventureTask';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import { values } from '#game/values/values';

declare module '#core/di/Services' {
  interface Services {
    /** Plays scenarios in any scene. The board has an additional manager of its own. */
    ScenarioManager: ScenarioManager;
    /** Finds the nodes that a step or other code names, in the running scene. */
    TargetResolver: TargetResolver;
    StoryTeller: StoryTeller;
    /** Lets rewards fly to the counters of the running scene. */
    FlyingRewards: FlyingRewards;
  }
}

/** Scenarios and the story. */
export const storyServices = {
  TargetResolver: one((services) => {
    const getModules = () => services.MetaGameManager.modules;
    return new TargetResolver([
      orderTargets,
      nodePaths,
      sceneHolders,
      itemTargets,
      taskMarkTargets(getModules),
      sceneParts(services),
      keyTargets,
      mapTargets,
      latestPoint(getModules),
    ]);
  }),
  ScenarioManager: one((services) => {
    const { TargetResolver: targetResolver } = services;
    const scenarios = new ScenarioManager(
      {
        ...sceneSteps(services, targetResolver),
        dialog: dialogProducer({
          targetResolver,
          i18n: services.I18N,
          eventEmitter: services.EventEmitter,
          isChat: true,
        }),
        ...storyProducers({
          targetResolver,
          mapManager: services.MapManager,
          flyingRewards: services.FlyingRewards,
          playSound: services.PlaySound,
        }),
        scenario: (step, run) => services.StoryTeller.produce(step, run),
      },
      services.BackdropManager,
    );
    // The presenters of the scene have been released by then, and begin nothing more.
    services.SceneManager.on(SceneManager.EVENTS.TRANSITION_BEGIN, () => scenarios.leaveScene());
    return scenarios;
  }),
  StoryTeller: one((services) => {
    const modules = () => services.MetaGameManager.modules;
    const points = new MapPointResolver({
      hasPoint: (point) => currentPresenter('MapObject')?.places.getNode(point) != null,
      getNextTask: () => modules().tasks.getCollection(CollectionKeys.Base).getTasks()[0],
      getView: () => modules().object.getObject('camera')?.point,
    });
    return new StoryTeller({
      scenarios: services.ScenarioManager,
      objects: { get: () => modules().object },
      getPage: (name) => services.TaskConfig.getScenario(name),
      getStored: (name) => modules().scenario.getScenario(name),
      steps: pageSteps({
        points,
        conversations: services.CompositeConversationProvider,
        due: {
          levelUp: () => modules().userLevel.hasLevelUp(),
          dayReward: () => modules().tasks.getCompletedDay() !== null,
          moneyDashReward: () => values.coinEvent(services) === 'reward',
        },
      }),
    });
  }),
  HouseStory: one((services) => {
    const { tasks, userLevel } = services.MetaGameManager.modules;
    return new HouseStory({
      tasks,
      userLevel,
      autosave: services.Autosave,
      holdRewards: (rewards) => rewards.forEach((reward) => services.FlyingRewards.hold(reward)),
      teller: services.StoryTeller,
      scenarios: services.ScenarioManager,
      conversations: services.MetaConversationProvider,
      offer: (occasion) => offerWindows(services, occasion),
    });
  }),
  FlyingRewards: one(
    ({ RewardVFXDecorator }) => new FlyingRewards(() => currentPresenter('UserItem'), RewardVFXDecorator),
  ),
} satisfies ServiceTable;
