import type { Descriptor } from '#core/di/Descriptor';
import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import type { TextKey } from '#framework/i18n/TextKeys';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import {
  ShowReloadWindowAction,
  type ShowReloadWindowActionOptions,
} from '#game/kit/notices/ShowReloadWindowAction';
import { startAgain } from '#game/kit/notices/startAgain';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { Playback, Playlist } from '#game/kit/sounds/AudioConfig';
import { system } from '#system/system';
import { when } from './ConditionConfig';
import { ResetScenarioAction } from './scenarios/ResetScenarioAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    StartGame: null;
    PlayMusicMetaModule: { playlist: Playlist };
    CloseCurrentWindow: null;
    /** Fills the flash sale and the offers of the day, if their time has come. */
    FillUpdatableOffers: null;
    SyncMetaModule: null;
    SyncUserItem: null;
    PlayAudio: { playback: Playback };
    /** Plays the sound unless the player has switched sounds off. */
    PlaySound: { playback: Playback };
    PlaySoundOnButtonClick: null;
    /** Saves the progress and starts the game again. */
    LoadStartScene: null;
    Reload: null;
    ExitGame: null;
    ResetScenario: null;
  }
}

/** Shows a notice after which the game can only be reloaded. */
const reloadNotice = (
  notice: Pick<ShowReloadWindowActionOptions, 'window' | 'panel'> & { text?: Descriptor<TextKey> },
) =>
  sequence(
    proxy('ResetScenario'),
    DI.instance(ShowReloadWindowAction, {
      ...notice,
      windowManager: DI.cfg('WindowManager'),
      image: 'resources/common/technician',
      caller: answers(ShowHelpWindowAction, { button: 'Reload' }),
    }),
  );

/** Actions of the program itself, which are the same in every scene. */
export const ApplicationActionConfig = {
  StartGame: sequence(
    proxy('PlayMusicMetaModule', { playlist: Playlist.Meta }),
    when('InGamePurchaseAvailableCondition', 'FillUpdatableOffers'),
  ),
  FillUpdatableOffers({ MetaGameManager: { modules } }) {
    for (const kind of ['flashSale', 'daily'] as const) modules.updatableOffers.fillOffers(kind);
  },
  SyncMetaModule: ({ Autosave }) => Autosave.save(),
  SyncUserItem: () => currentPresenter('UserItem')?.sync(),
  PlayAudio: ({ AudioManager }, { playback }) => AudioManager.play(playback),
  PlaySound: ({ PlaySound }, { playback }) => PlaySound(playback),
  PlaySoundOnButtonClick: proxy('PlaySound', { playback: Playback.ButtonClick }),
  PlayMusicMetaModule: ({ MetaGameManager }, { playlist }) => MetaGameManager.modules.music.play(playlist),
  CloseCurrentWindow: ({ WindowManager }) => WindowManager.closeCurrentWindow(),
  /** Reloads the page, since many services keep data of the player for as long as the page is open. */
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
    text: fresh(({ UserService }) => (UserService.isResetting ? 'resetErrorText' : 'networkErrorText')),
    panel: {
      title: 'No Connection',
      message: "We can't reach the server. Your progress is safe. Check the connection and reload.",
      answer: 'Reload',
    },
  }),
  ShowSessionExpiredWindow: reloadNotice({
    window: 'SessionExpired',
    panel: {
      title: 'Playing Elsewhere',
      message: 'The game has been opened in another place. Your progress is safe. Reload to play here.',
      answer: 'Reload',
    },
  }),
} satisfies Partial<ActionTable>;
