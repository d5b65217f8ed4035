import type { ActionTable } from '#framework/actions/ActionNames';
import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { metaModule } from '#game/actions/metaModule';
import { Playback } from '#game/kit/sounds/AudioConfig';
import { ShowLevelWindowAction } from '#game/rewards/levels/ShowLevelWindowAction';
import { ShowValueUpWindowAction } from '#game/rewards/levels/ShowValueUpWindowAction';
import { TakeRewardCardsAction } from '#game/rewards/levels/TakeRewardCardsAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowLevelWindow: null;
    ShowLevelUpWindow: null;
    ShowDayUpWindow: null;
    TakeRewardCards: null;
  }
}

const windowManager = DI.cfg('WindowManager');
const playFanfare = fresh(
  ({ PlaySound }: Services) =>
    () =>
      PlaySound(Playback.OrderCompleted),
);

/** What the story lets the player celebrate, and how far the next level is. */
export const storyActions = {
  ShowLevelWindow: DI.instance(ShowLevelWindowAction, {
    windowManager,
    window: 'Level',
    userLevel: metaModule('userLevel'),
  }),
  ShowLevelUpWindow: DI.instance(ShowValueUpWindowAction, {
    windowManager,
    window: 'LevelUp',
    playFanfare,
    getContent: fresh(({ MetaGameManager }: Services) => () => {
      const { current, prev } = MetaGameManager.modules.userLevel.getInfo();
      return { value: current.level, rewards: prev?.rewards ?? [] };
    }),
  }),
  ShowDayUpWindow: DI.instance(ShowValueUpWindowAction, {
    windowManager,
    window: 'DayUp',
    playFanfare,
    getContent: fresh(({ MetaGameManager }: Services) => () => {
      const tasks = MetaGameManager.modules.tasks.getCollection('base');
      const { day: value = 0, rewards = [] } = tasks.getCompletedTaskState() ?? {};
      return { value, rewards };
    }),
  }),
  TakeRewardCards: DI.instance(TakeRewardCardsAction, {
    windowManager,
    rewards: DI.cfg('FlyingRewards'),
  }),
} satisfies Partial<ActionTable>;
