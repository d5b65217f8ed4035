import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable, ReadyAction } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import { when } from '#game/actions/ConditionConfig';
import { metaModule } from '#game/actions/metaModule';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { Playback } from '#game/kit/sounds/AudioConfig';
import { ShowLevelHelpWindowAction } from '#game/rewards/levels/ShowLevelHelpWindowAction';
import { ShowValueUpWindowAction } from '#game/rewards/levels/ShowValueUpWindowAction';
import { TakeRewardCardsAction } from '#game/rewards/levels/TakeRewardCardsAction';
import type { Opening } from './HouseStory';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowLevelWindow: null;
    ShowLevelUpWindow: null;
    ShowDayUpWindow: null;
    TakeRewardCards: null;
    RunLevelUpRewardWindowAnimation: null;
    RunDayUpRewardWindowAnimation: null;
    LevelHelpWindow: null;
    ShowLevelWindowToMerge: null;
    /** "CheckIntro" tells the arrival until a task is done, "ShowIntro" in any case. */
    CheckIntro: null;
    ShowIntro: null;
    CheckIntroOrWelcome: null;
    Welcome: null;
    /** "CheckNewDay" tells the beginning of the day if the player has not seen it, "NewDay" in any case. */
    CheckNewDay: null;
    CheckStartedNewDay: null;
    NewDay: null;
    /** "CheckNewMetaTask" and "NewMetaTask" do the same for the page that asks for a piece from the board. */
    CheckNewMetaTask: null;
    CheckStartedNewMetaTask: null;
    NewMetaTask: null;
    ConversationLoad: { metaId: string };
    ResetStateMetaModule: null;
  }
}

/** Plays a page in the house. In other scenes it does nothing. */
const tell =
  (opening: Opening, anew = false) =>
  async ({ HouseStory }: Services) =>
    currentPresenter('TaskScenario')?.play(HouseStory.open(opening, anew));

const windowManager = DI.cfg('WindowManager');
const playFanfare = fresh(
  ({ PlaySound }: Services) =>
    () =>
      PlaySound(Playback.OrderCompleted),
);

const levelWindow = (next: ReadyAction | null) =>
  DI.instance(ShowLevelHelpWindowAction, {
    windowManager,
    window: 'Level',
    userLevel: metaModule('userLevel'),
    caller: answers(ShowLevelHelpWindowAction, { done: next }),
  });

/** Windows that celebrate levels and days, and actions that tell pages of the story. */
export const StoryActionConfig = {
  ShowLevelWindow: levelWindow(null),
  ShowLevelWindowToMerge: levelWindow('LoadMergeScene'),
  LevelHelpWindow: proxy('ShowLevelWindow'),
  ShowLevelUpWindow: sequence(
    DI.instance(ShowValueUpWindowAction, {
      windowManager,
      window: 'LevelUp',
      playFanfare,
      getContent: fresh(({ MetaGameManager }: Services) => () => {
        const { current, prev } = MetaGameManager.modules.userLevel.getInfo();
        return { value: current.level, rewards: prev?.rewards ?? [] };
      }),
    }),
    async ({ MetaGameManager }: Services) => {
      // The level has been celebrated now, so other pages of the story must not do it again.
      MetaGameManager.modules.userLevel.resetState();
      for (const name of ['level', 'experience'])
        await currentPresenter('UserItem')?.sync({ spec: 'resources', name });
    },
  ),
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
  RunLevelUpRewardWindowAnimation: proxy('TakeRewardCards'),
  RunDayUpRewardWindowAnimation: proxy('TakeRewardCards'),
  CheckIntro: tell('arrival'),
  ShowIntro: tell('arrival', true),
  CheckIntroOrWelcome: when('CompleteFirstTaskCondition', 'Welcome', 'ShowIntro'),
  Welcome: sequence(proxy('WatchInterstitialAd'), proxy('ShowWindowsOnLoad')),
  CheckNewDay: when('DayIsAvailableActionCondition', 'CheckStartedNewDay', 'DoShowGameEndWindow'),
  CheckStartedNewDay: tell('day'),
  NewDay: tell('day', true),
  CheckNewMetaTask: tell('piece'),
  CheckStartedNewMetaTask: tell('piece'),
  NewMetaTask: tell('piece', true),
  ConversationLoad: ({ MetaConversationProvider }, { metaId }) => MetaConversationProvider.load(metaId),
  ResetStateMetaModule({ MetaGameManager: { modules } }) {
    modules.userLevel.resetState();
    modules.updateUserItem.resetState();
  },
} satisfies Partial<ActionTable>;
