import type { Services } from '#core/di/Services';
import { scenes } from '#engine/scenes/scenes';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { dialogProducer } from '#framework/scenarios/producers/dialogs';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import type { ObjectMetaModule } from '../../meta-game/house/ObjectMetaModule';
import type { TaskMetaModule } from '../../meta-game/house/TaskMetaModule';
import { FlyingRewards } from '../../rewards/view/FlyingRewards';
import { sceneHolders } from '../../scenarios/targets';
import { HouseStory } from './HouseStory';
import { StoryTeller } from './StoryTeller';

type Told = Pick<PresenterTable, 'MapCamera' | 'MapObject' | 'TaskMark' | 'UI' | 'UserItem'>;

export interface HouseParts {
  readonly tasks: TaskMetaModule;
  readonly objects: ObjectMetaModule;
  readonly presenters: Required<Told>;
}

/** The story for one visit to the house. The scene is loaded. */
export function openStory(services: Services, { tasks, objects, presenters }: HouseParts): HouseStory {
  const { MapCamera: camera, MapObject: people, UI, UserItem } = presenters;
  const canvas = scenes.current.child('Canvas');
  const rewards = new FlyingRewards(UserItem, services.RewardVFXDecorator);
  const teller = new StoryTeller({
    ...{ camera, people, objects, tasks, mapManager: services.MapManager },
    conversations: services.CompositeConversationProvider,
    talk: dialogProducer({
      targetResolver: new TargetResolver([sceneHolders]),
      translate: (key) => services.I18N.t(key),
      eventEmitter: services.EventEmitter,
      isChat: true,
    }),
    rewards: {
      hold: (earned) => earned.forEach((reward) => rewards.hold(reward)),
      async pay(earned) {
        // They fly to the counters, which are out of sight while the story is told.
        await UI.show();
        await Promise.all(earned.map((reward) => rewards.pay(reward, canvas)));
        await UI.hide();
      },
    },
  });
  return new HouseStory({
    ...{ teller, tasks, presenters, autosave: services.Autosave },
    getStory: (name) => services.TaskConfig.getScenario(name),
    loadTalk: (name) => services.MetaConversationProvider.load(name),
  });
}
