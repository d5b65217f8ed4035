import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionCall, ReadyAction } from '#framework/actions/ActionNames';
import { ConditionalAction } from '#framework/actions/ConditionalAction';
import type { ActionCondition } from '#framework/conditions/ICondition';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { sellsGoods } from '#game/player/sellsGoods';
import { StorageKey } from '#game/player/StorageConfig';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { values } from '#game/values/values';
import { SceneName } from './scenes/SceneConfig';

interface Progress {
  readonly day: number;
  readonly completedCount: number;
}

/** Whether the player has done a task. Before that, only the story opens windows. */
export const hasDoneTask = ({ day, completedCount }: Progress): boolean => day > 1 || completedCount > 0;

const modulesOf = ({ MetaGameManager }: Services): MetaModules => MetaGameManager.modules;

const hasOffer = (services: Services, kind: 'starter' | 'moneyDash'): boolean =>
  modulesOf(services)
    .offers.getOffers(kind)
    .some(({ state }) => state === 'available');

/** Conditions that decide which actions run. Each rule is written only here. */
export const ConditionConfig = {
  MainSceneActionCondition: () => values.scene() === SceneName.Main,
  MergeSceneActionCondition: () => values.scene() === SceneName.Merge,
  CompleteFirstTaskCondition: (services) => hasDoneTask(modulesOf(services).tasks.getTaskState()),
  DayIsAvailableActionCondition: (services) => modulesOf(services).tasks.getTaskDayState().isAvailable,
  OneMetaTaskCondition: (services) => values.openTasks(services) === 1,
  /** Whether there is no task in the house, neither for this day nor for a piece that is made on the board. */
  NoTaskCondition: (services) =>
    !modulesOf(services).tasks.getTaskDayState().isAvailable && values.openTasks(services) === 0,
  InAppPurchaseAvailableCondition: ({ PaymentService }) => PaymentService.isAvailable(),
  InGamePurchaseAvailableCondition: ({ UserManager }) => sellsGoods(UserManager.getCurrentUser().items),
  HasAvailableOfferCondition: (services) => hasOffer(services, 'starter'),
  HasAvailableMoneyDashOfferCondition: (services) => hasOffer(services, 'moneyDash'),
  /** Whether there is a new pack. Both packs are checked each time, since the check also marks a pack as seen. */
  UserItemHasUpdateFlagCondition: (services) =>
    (['newbiePack', 'professionalPack'] as const)
      .map((name) => modulesOf(services).updateUserItem.hasUpdate({ spec: 'offers', name }, true))
      .includes(true),
  SaveProgressCondition: ({ SaveProgressProvider }) => SaveProgressProvider !== '',
  RedirectAvailableCondition: ({ RedirectAvailable }) => RedirectAvailable,
  NeedAcceptGDRPCondtion: async ({ Storage }) => (await Storage.getItem(StorageKey.AgreedGDPR)) !== true,
  IsNewUserCondition: values.isNewUser,
  NeedSyncInstallData: (services) => values.session(services) === 1,
  /** Players are asked for a review only once, and not before they know the game. */
  NeedReviewApp: (services) =>
    services.Pages.store !== undefined &&
    values.day(services) > 2 &&
    !services.UserManager.getCurrentUser().items.has(UserItemSpec.Tags, UserItemName.Reviewer),
  HasRewardActionCondition: (services) => modulesOf(services).dailyReward.hasReward(),
  MoneyDashAnnouncement: (services) => {
    const { moneyDash } = modulesOf(services);
    return moneyDash.getCurrentStateKey() === 'soon' && !moneyDash.getState('soon').getValue();
  },
  MoneyDashTutorial: (services) => values.coinEvent(services) === 'pre_active',
  TournamentCondition: (services) => modulesOf(services).tournament.isAvailable(),
  TournamentQualificationCondition: (services) => values.tournament(services) === 'qualification',
  /** Whether a tournament has ended and the player has not seen the result yet. */
  TournamentResultCondition: (services) => {
    const { tournament } = modulesOf(services);
    return tournament.isAvailable() && tournament.getCurrentStateKey() === 'reward';
  },
} satisfies Readonly<Record<string, (services: Services) => boolean | Promise<boolean>>>;

type ConditionName = keyof typeof ConditionConfig;

/** Wraps a condition for tables of actions. */
export const conditionOf = (name: ConditionName) =>
  fresh((services): ActionCondition => ({ check: () => ConditionConfig[name](services) }));

/** Runs one of two actions, or none, in tables of actions. */
export const when = (
  condition: ConditionName,
  yes: ReadyAction | ActionCall | null,
  no: ReadyAction | null = null,
) =>
  DI.instance(ConditionalAction, {
    condition: conditionOf(condition),
    caller: answers(ConditionalAction, { true: yes, false: no }),
  });
