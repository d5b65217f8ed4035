import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import type { Action } from '#framework/actions/Action';

/** Every action by the name that scenes and documents run it by. */
export const Actions = {
  Start: 'Start',
  InitPlatformLauncher: 'InitPlatformLauncher',
  InitStorage: 'InitStorage',
  InitConfigService: 'InitConfigService',
  InitActivityTracker: 'InitActivityTracker',
  InitMetaGameManager: 'InitMetaGameManager',
  RunMetaGame: 'RunMetaGame',
  CompletePlatformLauncher: 'CompletePlatformLauncher',
  StartGame: 'StartGame',
  PlayMusicMetaModule: 'PlayMusicMetaModule',
  ToggleAudioSettings: 'ToggleAudioSettings',
  LoadStartScene: 'LoadStartScene',
  LoadMainScene: 'LoadMainScene',
  LoadMergeScene: 'LoadMergeScene',
  ShowInfoTaskWindow: 'ShowInfoTaskWindow',
  ExecuteTask: 'ExecuteTask',
  Reload: 'Reload',
  ShowNetworkErrorWindow: 'ShowNetworkErrorWindow',
  ShowSessionExpiredWindow: 'ShowSessionExpiredWindow',
  ShowRemoveBubbleWindow: 'ShowRemoveBubbleWindow',
  ShowEntityLineWindow: 'ShowEntityLineWindow',
  ShowItemLineWindow: 'ShowItemLineWindow',
  ShowDeliveryHelpWindow: 'ShowDeliveryHelpWindow',
  ShowEnergyShopWindow: 'ShowEnergyShopWindow',
  ShowSelectItemWindowAction: 'ShowSelectItemWindowAction',
  ShowInventoryWindow: 'ShowInventoryWindow',
  CheckApplicationPurchase: 'CheckApplicationPurchase',
  Purchase: 'Purchase',
  NoCrystall: 'NoCrystall',
  DoShowSpecialEnergyOfferWindow: 'DoShowSpecialEnergyOfferWindow',
  ScrollCollectionToTask: 'ScrollCollectionToTask',
  ShowCoinShortageWindow: 'ShowCoinShortageWindow',
  DoShowInAppTabsShopWindow: 'DoShowInAppTabsShopWindow',
  DoShowInGameTabsShopWindow: 'DoShowInGameTabsShopWindow',
  DoShowStarterOfferWindow: 'DoShowStarterOfferWindow',
  DoShowTournamentWindow: 'DoShowTournamentWindow',
  ShowTournamentCompleteWindow: 'ShowTournamentCompleteWindow',
  ShowMoneyDashWindow: 'ShowMoneyDashWindow',
  ShowMoneyDashDoneWindow: 'ShowMoneyDashDoneWindow',
  ShowMoneyDashOfferWindow: 'ShowMoneyDashOfferWindow',
  StartMoneyDash: 'MoneyDashStart',
  RunMoneyDashRewardScenario: 'RunMoneyDashRewardScenario',
} as const;
export type Actions = (typeof Actions)[keyof typeof Actions];

/** What runs under each name. */
export type ActionTable = Readonly<Record<Actions, InstanceBuilderDI<Action>>>;
