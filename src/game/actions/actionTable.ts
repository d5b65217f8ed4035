import { DI } from '#core/di/DI';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import { Playlist } from '../configs/AudioConfig';
import { SceneName } from '../configs/SceneConfig';
import { startTable } from '../start/startTable';
import { type ActionTable, Actions } from './Actions';
import { PlayMusicMetaModuleAction, ReloadAction, RunSceneAction } from './appActions';
import { ShowReloadPanelAction } from './ShowReloadPanelAction';

/** All that the game can be told to do. */
export const actionTable: ActionTable = {
  ...startTable,
  [Actions.StartGame]: sequence(proxy(Actions.PlayMusicMetaModule, { playlist: Playlist.Meta })),
  [Actions.PlayMusicMetaModule]: DI.partial(PlayMusicMetaModuleAction, {
    metaGameManager: DI.cfg('MetaGameManager'),
  }),
  [Actions.LoadStartScene]: DI.instance(RunSceneAction, {
    sceneManager: DI.cfg('SceneManager'),
    scene: SceneName.Start,
  }),
  [Actions.Reload]: DI.instance(ReloadAction),
  [Actions.ShowNetworkErrorWindow]: DI.instance(ShowReloadPanelAction, {
    title: 'No connection',
    message: 'The line to the house is broken. Please look at your network and try again.',
    answer: 'Try again',
  }),
  [Actions.ShowSessionExpiredWindow]: DI.instance(ShowReloadPanelAction, {
    title: 'Playing elsewhere',
    message: 'Your game has been opened in another place. What you have reached is safe there.',
    answer: 'Play here',
  }),
};
