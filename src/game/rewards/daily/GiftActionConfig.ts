import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import type { ActionTable, ReadyAction } from '#framework/actions/ActionNames';
import { ActionQueue, type ActionQueueOptions } from '#framework/actions/ActionQueue';
import { StorageActionCondition } from '#framework/conditions/storedConditions';
import { ConditionConfig } from '#game/actions/ConditionConfig';
import { metaModule } from '#game/actions/metaModule';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { RuntimeStorageKey } from '#game/player/StorageConfig';
import { values } from '#game/values/values';
import { DailyRewards } from './DailyRewards';
import { awaitsFirstReward, FirstShowDailyRewardAction } from './FirstShowDailyRewardAction';
import { ShowDailyRewardWindowAction } from './ShowDailyRewardWindowAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowDailyRewardWindow: null;
    FirstShowDailyRewardWindow: null;
    ShowWindowsOnLoad: null;
    ShowWindowsOnMainSceneReturn: null;
  }
}

/** The windows that the player should see next, in their order, and when each of them is necessary. */
type Waiting = readonly (readonly [
  action: ReadyAction,
  isDue: (services: Services) => boolean | Promise<boolean>,
])[];

/** Shows the windows one after another, each as soon as no other one is open. */
const oneByOne = (waiting: Waiting) =>
  DI.instance(ActionQueue, {
    actionQueuePresenter: fresh(() => ({
      get: () => currentPresenter('ActionQueue') ?? { add() {} },
    })),
    actionQueue: fresh((services: Services): ActionQueueOptions['actionQueue'] =>
      waiting.map(([action, isDue]) => ({
        action,
        condition: { check: () => ConditionConfig.CompleteFirstTaskCondition(services) && isDue(services) },
      })),
    ),
  });

const rewards: Waiting = [
  ['ShowDailyRewardWindow', ConditionConfig.HasRewardActionCondition],
  ['FirstShowDailyRewardWindow', ({ MetaGameManager }) => awaitsFirstReward(MetaGameManager.modules)],
];

const coinEvent: Waiting = [
  ['ShowMoneyDashAnnouncementWindow', ConditionConfig.MoneyDashAnnouncement],
  ['MoneyDashStart', ConditionConfig.MoneyDashTutorial],
  ['ShowMoneyDashDoneWindow', (services) => values.coinEvent(services) === 'done'],
  ['RunMoneyDashRewardScenario', (services) => values.coinEvent(services) === 'reward'],
  ['CheckTournamentResult', ConditionConfig.TournamentResultCondition],
];

/** Actions that offer rewards and events to the player. */
export const GiftActionConfig = {
  ShowDailyRewardWindow: DI.instance(ShowDailyRewardWindowAction, {
    dailyReward: metaModule('dailyReward'),
    longEntryReward: metaModule('longEntryReward'),
    windowManager: DI.cfg('WindowManager'),
    window: 'DailyReward',
    rewards: fresh(
      ({ MetaGameManager, RewardsHandler: rewardsHandler }: Services) =>
        new DailyRewards({ ...MetaGameManager.modules, rewardsHandler }),
    ),
    flyingRewards: DI.cfg('FlyingRewards'),
    backdropManager: DI.cfg('BackdropManager'),
  }),
  FirstShowDailyRewardWindow: DI.instance(FirstShowDailyRewardAction, {
    dailyReward: metaModule('dailyReward'),
    longEntryReward: metaModule('longEntryReward'),
    userLevel: metaModule('userLevel'),
    actionManager: DI.cfg('ActionManager'),
  }),
  /** Runs when the house opens for the first time after the start of the program. */
  ShowWindowsOnLoad: oneByOne([
    ...rewards,
    ['DoShowStarterOfferWindow', ConditionConfig.HasAvailableOfferCondition],
    ['ShowMoneyDashOfferWindow', ConditionConfig.HasAvailableMoneyDashOfferCondition],
    ...coinEvent,
  ]),
  /** Runs when the player returns from the board, or has done a task. */
  ShowWindowsOnMainSceneReturn: oneByOne([
    ...rewards,
    [
      'DoShowStarterOfferWindow',
      (services) =>
        ConditionConfig.UserItemHasUpdateFlagCondition(services) &&
        ConditionConfig.HasAvailableOfferCondition(services),
    ],
    ...coinEvent,
    [
      'ShowMoneyDashOfferWindow',
      async (services) =>
        (await new StorageActionCondition({
          storage: services.RuntimeStorage,
          key: RuntimeStorageKey.ShowMoneyDashOffer,
          value: true,
        }).check()) && ConditionConfig.HasAvailableMoneyDashOfferCondition(services),
    ],
  ]),
} satisfies Partial<ActionTable>;
