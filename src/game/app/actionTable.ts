import type { OfferWidgetId } from '#game/shop/widgets/OfferWidgetPresenter';
import { answers } from '#framework/actions/ActionCaller';
import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { Action } from '#framework/actions/Action';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import { rewardActions } from '#game/rewards/rewardActions';
import { when } from '#game/actions/conditions';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { Playback, Playlist } from '#game/kit/sounds/AudioConfig';
import { houseTable } from '#game/house/houseTable';
import { boardActions } from '#game/merge/boardActions';
import { ResetScenarioAction } from '#game/actions/scenarios/ResetScenarioAction';
import { testerActions } from './testers/testerActions';
import { startTable } from './start/startTable';
import { storyActions } from '#game/house/story/storyActions';
import { coinEventActions } from '#game/events/coin/coinEventActions';
import { shopActions } from '#game/shop/shopActions';
import { giftActions } from '#game/rewards/daily/giftActions';
import { ConfirmWindowAction } from '#game/kit/notices/ConfirmWindowAction';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import {
  ShowReloadWindowAction,
  type ShowReloadWindowActionOptions,
} from '#game/kit/notices/ShowReloadWindowAction';
import type { ActionTable } from '#framework/actions/ActionNames';
import { startAgain } from '#game/kit/notices/startAgain';
import { system } from '#system/system';
import { settingActions } from '#game/actions/settingActions';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    NoCrystall: null;
    DoShowInAppTabsShopWindow: null;
    CoinHelpWindow: null;
    DoShowStarterOfferWindow: { offerId: OfferWidgetId };
    ShowMoneyDashOfferWindow: { offerId: OfferWidgetId };
    DoShowTournamentWindow: null;
    ShowTournamentCompleteWindow: null;
    DoShowSpecialEnergyOfferWindow: null;
    StartGame: null;
    PlayMusicMetaModule: { playlist: Playlist };
    CloseCurrentWindow: null;
    /** Fills the flash sale and the offers of the day, if their time has come. */
    FillUpdatableOffers: null;
    CompleteTournament: null;
    SyncMetaModule: null;
    SyncUserItem: null;
    PlayAudio: { playback: Playback };
    /** Unless the player has switched sounds off. */
    PlaySound: { playback: Playback };
    PlaySoundOnButtonClick: null;
    /** Begins anew with what is stored by then. */
    LoadStartScene: null;
    Reload: null;
    ExitGame: null;
    ResetScenario: null;
    ShowRemoveBubbleWindow: { imageKey: string; acceptCallback: () => unknown };
  }
}

/** After it, the game can only be reloaded. */
const reloadNotice = (notice: Pick<ShowReloadWindowActionOptions, 'window' | 'text' | 'panel'>) =>
  sequence(
    proxy('ResetScenario'),
    DI.instance(ShowReloadWindowAction, {
      ...notice,
      windowManager: DI.cfg('WindowManager'),
      image: 'resources/common/technician',
      caller: answers(ShowHelpWindowAction, { button: 'Reload' }),
    }),
  );

const notice = (window: 'MoreCoins' | 'MoreCrystals' | 'NotOpenYet') =>
  DI.instance(ShowHelpWindowAction, {
    windowManager: DI.cfg('WindowManager'),
    window,
    caller: answers(ShowHelpWindowAction, { button: null }),
  });

/** Until something is sold for money, the player is told where such things come from. */
const withoutMoney = {
  NoCrystall: notice('MoreCrystals'),
  DoShowInAppTabsShopWindow: notice('MoreCrystals'),
  DoShowStarterOfferWindow: notice('NotOpenYet'),
  ShowMoneyDashOfferWindow: notice('NotOpenYet'),
  DoShowTournamentWindow: notice('NotOpenYet'),
  // Opens by itself: nobody has asked for it.
  ShowTournamentCompleteWindow: DI.instance(Action),
} satisfies Partial<ActionTable>;

/** What runs under each name of `ActionNames`. */
export const actionTable: ActionTable = {
  ...startTable,
  ...testerActions,
  ...settingActions,
  ...houseTable,
  ...storyActions,
  ...withoutMoney,
  ...shopActions,
  ...boardActions,
  ...giftActions,
  ...rewardActions,
  ...coinEventActions,
  // There are no special offers yet, so the usual energy shop opens.
  DoShowSpecialEnergyOfferWindow: sequence(proxy('ShowEnergyShopWindow')),
  CoinHelpWindow: notice('MoreCoins'),
  StartGame: sequence(
    proxy('PlayMusicMetaModule', { playlist: Playlist.Meta }),
    when('InGamePurchaseAvailableCondition', 'FillUpdatableOffers'),
  ),
  FillUpdatableOffers({ MetaGameManager: { modules } }) {
    for (const kind of ['flashSale', 'daily'] as const) modules.updatableOffers.fillOffers(kind);
  },
  CompleteTournament: ({ MetaGameManager }) => MetaGameManager.modules.tournament.changeState('complete'),
  SyncMetaModule: ({ Autosave }) => Autosave.save(),
  SyncUserItem: () => currentPresenter('UserItem')?.sync(),
  PlayAudio: ({ AudioManager }, { playback }) => AudioManager.play(playback),
  PlaySound: ({ PlaySound }, { playback }) => PlaySound(playback),
  PlaySoundOnButtonClick: proxy('PlaySound', { playback: Playback.ButtonClick }),
  PlayMusicMetaModule: ({ MetaGameManager }, { playlist }) => MetaGameManager.modules.music.play(playlist),
  CloseCurrentWindow: ({ WindowManager }) => WindowManager.closeCurrentWindow(),
  /** One page has one player: in the same page, services would keep what they know of the last one. */
  async LoadStartScene({ Autosave }) {
    await Autosave.save();
    await startAgain();
  },
  Reload: startAgain,
  ExitGame: () => system.exit(),
  ResetScenario: DI.instance(ResetScenarioAction, {
    getScenarioManager: fresh((services: Services) => () => services.ScenarioManager),
  }),
  ShowNetworkErrorWindow: reloadNotice({
    window: 'NetworkError',
    text: 'networkErrorText',
    panel: {
      title: 'No Connection',
      message: "We can't reach the server. Your progress is safe. Check the connection and reload.",
      answer: 'Reload',
    },
  }),
  ShowSessionExpiredWindow: reloadNotice({
    window: 'SessionExpired',
    text: 'sessionExpiredText',
    panel: {
      title: 'Playing Elsewhere',
      message: 'The game has been opened in another place. Your progress is safe. Reload to play here.',
      answer: 'Reload',
    },
  }),
  ShowRemoveBubbleWindow: DI.instance(ConfirmWindowAction, {
    windowManager: DI.cfg('WindowManager'),
    window: 'RemoveBubble',
    text: 'removeBubbleText',
    caller: answers(ConfirmWindowAction, { confirm: null }),
  }),
};
