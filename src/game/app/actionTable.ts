import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { Action } from '#framework/actions/Action';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import { Playlist } from '#game/kit/sounds/AudioConfig';
import { SceneName } from '#game/actions/scenes/SceneConfig';
import { houseTable } from '#game/house/houseTable';
import { boardActions } from '#game/merge/boardActions';
import { ResetScenarioAction } from '#game/actions/scenarios/ResetScenarioAction';
import { startTable } from './start/startTable';
import { storyActions } from '#game/house/story/storyActions';
import { coinEventActions } from '#game/events/coin/coinEventActions';
import { giftActions } from '#game/rewards/daily/giftActions';
import { ConfirmWindowAction } from '#game/kit/notices/ConfirmWindowAction';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import {
  ShowReloadWindowAction,
  type ShowReloadWindowActionOptions,
} from '#game/kit/notices/ShowReloadWindowAction';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { type ActionTable, Actions } from '#game/actions/Actions';
import {
  PlayMusicMetaModuleAction,
  ReloadAction,
  RunSceneAction,
  ToggleAudioSettingsAction,
} from '#game/actions/appActions';

/** After it, the game can only be reloaded. */
const reloadNotice = (notice: Pick<ShowReloadWindowActionOptions, 'window' | 'text' | 'panel'>) =>
  sequence(
    proxy(Actions.ResetScenario),
    DI.instance(ShowReloadWindowAction, {
      ...notice,
      windowManager: DI.cfg('WindowManager'),
      image: 'resources/common/technician',
      buttonEvent: WindowButtonEvent.Click,
      caller: DI.from('ActionCaller', { actions: [[ShowHelpWindowAction.CALLER_BUTTON, Actions.Reload]] }),
    }),
  );

const notice = (window: 'MoreCoins' | 'MoreCrystals' | 'NotOpenYet') =>
  DI.instance(ShowHelpWindowAction, {
    windowManager: DI.cfg('WindowManager'),
    buttonEvent: WindowButtonEvent.Click,
    window,
  });

/** Until there is a shop, the player is told where such things come from. */
const withoutShop = {
  [Actions.NoCrystall]: notice('MoreCrystals'),
  [Actions.DoShowInAppTabsShopWindow]: notice('MoreCrystals'),
  [Actions.DoShowInGameTabsShopWindow]: notice('MoreCoins'),
  [Actions.DoShowStarterOfferWindow]: notice('NotOpenYet'),
  [Actions.ShowMoneyDashOfferWindow]: notice('NotOpenYet'),
  [Actions.DoShowTournamentWindow]: notice('NotOpenYet'),
  // Opens by itself: nobody has asked for it.
  [Actions.ShowTournamentCompleteWindow]: DI.instance(Action),
};

/** What runs under each name of `Actions`. */
export const actionTable: ActionTable = {
  ...startTable,
  ...houseTable,
  ...storyActions,
  ...withoutShop,
  ...boardActions,
  ...giftActions,
  ...coinEventActions,
  // There are no special offers yet, so the usual energy shop opens.
  [Actions.DoShowSpecialEnergyOfferWindow]: sequence(proxy(Actions.ShowEnergyShopWindow)),
  [Actions.StartGame]: sequence(proxy(Actions.PlayMusicMetaModule, { playlist: Playlist.Meta })),
  [Actions.PlayMusicMetaModule]: DI.partial(PlayMusicMetaModuleAction, {
    metaGameManager: DI.cfg('MetaGameManager'),
  }),
  [Actions.ToggleAudioSettings]: DI.instance(ToggleAudioSettingsAction, {
    userManager: DI.cfg('UserManager'),
    metaGameManager: DI.cfg('MetaGameManager'),
    settings: ['music', 'sound'],
  }),
  [Actions.LoadStartScene]: DI.instance(RunSceneAction, {
    sceneManager: DI.cfg('SceneManager'),
    scene: SceneName.Start,
  }),
  [Actions.Reload]: DI.instance(ReloadAction),
  [Actions.ResetScenario]: DI.instance(ResetScenarioAction, {
    getScenarioManager: fresh((services: Services) => () => services.ScenarioManager),
  }),
  [Actions.ShowNetworkErrorWindow]: reloadNotice({
    window: 'NetworkError',
    text: 'networkErrorText',
    panel: {
      title: 'No Connection',
      message: "We can't reach the server. Your progress is safe. Check the connection and reload.",
      answer: 'Reload',
    },
  }),
  [Actions.ShowSessionExpiredWindow]: reloadNotice({
    window: 'SessionExpired',
    text: 'sessionExpiredText',
    panel: {
      title: 'Playing Elsewhere',
      message: 'The game has been opened in another place. Your progress is safe. Reload to play here.',
      answer: 'Reload',
    },
  }),
  [Actions.ShowRemoveBubbleWindow]: DI.instance(ConfirmWindowAction, {
    windowManager: DI.cfg('WindowManager'),
    window: 'RemoveBubble',
    text: 'removeBubbleText',
  }),
};
