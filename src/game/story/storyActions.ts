import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import type { ModuleKey } from '#framework/meta-game/MetaModules';
import { MetaModuleGetter } from '#framework/meta-game/MetaModuleGetter';
import { Actions } from '../actions/Actions';
import { ShowValueUpWindowAction } from '../windows/valueUp/ShowValueUpWindowAction';
import { TakeRewardCardsAction } from '../windows/valueUp/TakeRewardCardsAction';
import type { ValueUpContent } from '../windows/valueUp/valueUpLayout';

const windowManager = DI.cfg('WindowManager');

/** When the window opens, with what the module knows by then. */
const contentOf = <Key extends ModuleKey>(
  key: Key,
  tell: (module: ReturnType<MetaModuleGetter<Key>['get']>) => ValueUpContent,
) =>
  fresh(
    ({ MetaGameManager }: Services) =>
      () =>
        tell(new MetaModuleGetter(MetaGameManager, key).get()),
  );

/** What the story lets the player celebrate. */
export const storyActions = {
  [Actions.ShowLevelUpWindow]: DI.instance(ShowValueUpWindowAction, {
    windowManager,
    window: 'LevelUp',
    getContent: contentOf('userLevel', (userLevel) => {
      const { current, prev } = userLevel.getInfo();
      return { value: current.level, rewards: prev?.rewards ?? [] };
    }),
  }),
  [Actions.ShowDayUpWindow]: DI.instance(ShowValueUpWindowAction, {
    windowManager,
    window: 'DayUp',
    getContent: contentOf('tasks', (tasks) => {
      const { day: value = 0, rewards = [] } = tasks.getCollection('base').getCompletedTaskState() ?? {};
      return { value, rewards };
    }),
  }),
  [Actions.TakeRewardCards]: DI.instance(TakeRewardCardsAction, {
    windowManager,
    rewards: DI.cfg('FlyingRewards'),
  }),
};
