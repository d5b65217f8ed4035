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
    /** The arrival, as long as no task is done; "Show" tells it anew. */
    CheckIntro: null;
    ShowIntro: null;
    CheckIntroOrWelcome: null;
    Welcome: null;
    /** The beginning of the day, if it has not been told; "NewDay" tells it anew. */
    CheckNewDay: null;
    CheckStartedNewDay: null;
    NewDay: null;
    /** Why the board is to make a piece, in the same way. */
    CheckNewMetaTask: null;
    CheckStartedNewMetaTask: null;
    NewMetaTask: null;
    ConversationLoad: { metaId: string };
    ResetStateMetaModule: null;
  }
}

/** Where the house is in sight. */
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

/** What the story lets the player celebrate, and how far the next level is. */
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
      // Whichever part of the story has shown it, the others need not.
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
