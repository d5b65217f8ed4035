import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { Actions } from '#game/actions/Actions';
import { metaModule } from '#game/actions/metaModule';
import { Playback } from '#game/kit/sounds/AudioConfig';
import { ShowLevelWindowAction } from '#game/rewards/levels/ShowLevelWindowAction';
import { ShowValueUpWindowAction } from '#game/rewards/levels/ShowValueUpWindowAction';
import { TakeRewardCardsAction } from '#game/rewards/levels/TakeRewardCardsAction';

const windowManager = DI.cfg('WindowManager');
const playFanfare = fresh(
  ({ PlaySound }: Services) =>
    () =>
      PlaySound(Playback.OrderCompleted),
);

/** What the story lets the player celebrate, and how far the next level is. */
export const storyActions = {
  [Actions.ShowLevelWindow]: DI.instance(ShowLevelWindowAction, {
    windowManager,
    window: 'Level',
    userLevel: metaModule('userLevel'),
  }),
  [Actions.ShowLevelUpWindow]: DI.instance(ShowValueUpWindowAction, {
    windowManager,
    window: 'LevelUp',
    playFanfare,
    getContent: fresh(({ MetaGameManager }: Services) => () => {
      const { current, prev } = MetaGameManager.modules.userLevel.getInfo();
      return { value: current.level, rewards: prev?.rewards ?? [] };
    }),
  }),
  [Actions.ShowDayUpWindow]: DI.instance(ShowValueUpWindowAction, {
    windowManager,
    window: 'DayUp',
    playFanfare,
    getContent: fresh(({ MetaGameManager }: Services) => () => {
      const tasks = MetaGameManager.modules.tasks.getCollection('base');
      const { day: value = 0, rewards = [] } = tasks.getCompletedTaskState() ?? {};
      return { value, rewards };
    }),
  }),
  [Actions.TakeRewardCards]: DI.instance(TakeRewardCardsAction, {
    windowManager,
    rewards: DI.cfg('FlyingRewards'),
  }),
};
