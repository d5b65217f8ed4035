import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import { ConditionalAction } from '#framework/actions/ConditionalAction';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import { Actions } from '#game/actions/Actions';
import { RunSceneAction } from '#game/actions/appActions';
import { metaModule } from '#game/actions/metaModule';
import { SceneLoaderStrategyName } from '#game/actions/scenes/SceneLoaderStrategyConfig';
import { SceneName } from '#game/actions/scenes/SceneConfig';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import { ShowInfoTaskWindowAction } from './windows/ShowInfoTaskWindowAction';
import { ShowCollectionWindowAction } from './windows/ShowCollectionWindowAction';
import { ShowShortageWindowAction } from './windows/ShowShortageWindowAction';
import { ShowTaskWindowAction } from './windows/ShowTaskWindowAction';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { ExecuteTaskAction, GoToTaskAction } from './taskActions';

const sceneManager = DI.cfg('SceneManager');
const windowManager = DI.cfg('WindowManager');
const tasks = metaModule('tasks');

const loadScene = (scene: SceneName) =>
  DI.instance(RunSceneAction, {
    sceneManager,
    loadStrategyName: SceneLoaderStrategyName.Curtain,
    scene,
  });

/** Actions that switch between house and board, and those about the tasks of the house. */
export const houseTable = {
  [Actions.LoadMainScene]: loadScene(SceneName.Main),
  [Actions.LoadMergeScene]: loadScene(SceneName.Merge),
  [Actions.ExecuteTask]: DI.partial(ExecuteTaskAction, { sceneManager, tasks }),
  [Actions.GoToTask]: DI.partial(GoToTaskAction, { sceneManager }),
  [Actions.GoTaskAndShowInfoTaskWindow]: sequence(proxy(Actions.GoToTask), proxy(Actions.ShowInfoTaskWindow)),
  [Actions.CheckDayIsUnavailable]: DI.instance(ConditionalAction, {
    condition: fresh(({ MetaGameManager: { modules } }) => ({
      check: () =>
        !modules.tasks.getTaskDayState().isAvailable && modules.tasks.getFilteredTasks().length === 0,
    })),
    caller: DI.from('ActionCaller', {
      actions: [
        [ConditionalAction.CALLER_TRUE, Actions.ShowToBeContinuedWindow],
        [ConditionalAction.CALLER_FALSE, Actions.ShowTaskWindow],
      ],
    }),
  }),
  [Actions.ShowToBeContinuedWindow]: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: fresh(({ MetaGameManager: { modules } }) =>
      modules.tasks.getTaskDayState().isStoryEnd ? 'TheEnd' : 'ToBeContinued',
    ),
    buttonEvent: WindowButtonEvent.Click,
    autoClose: false,
    caller: DI.from('ActionCaller', {
      actions: [[ShowHelpWindowAction.CALLER_BUTTON, Actions.LoadMergeScene]],
    }),
  }),
  [Actions.ShowTaskWindow]: DI.instance(ShowTaskWindowAction, {
    windowManager,
    window: 'Tasks',
    tasks,
    caller: DI.from('ActionCaller', {
      actions: [[ShowTaskWindowAction.CALLER_SELECT_TASK, Actions.GoTaskAndShowInfoTaskWindow]],
    }),
  }),
  [Actions.ShowInfoTaskWindow]: DI.instance(ShowInfoTaskWindowAction, {
    windowManager,
    window: 'InfoTask',
    tasks,
    payHandlers: DI.cfg('PayResources'),
    actionManager: DI.cfg('ActionManager'),
  }),
  [Actions.ShowCoinShortageWindow]: DI.instance(ShowShortageWindowAction, {
    windowManager,
    window: 'TaskResourcesShortage',
    payHandlers: DI.cfg('PayResources'),
    actions: [{ caller: 'play', event: WindowButtonEvent.Click, once: true }],
    caller: DI.from('ActionCaller', { actions: [['play', Actions.LoadMergeScene]] }),
  }),
  [Actions.ShowResourceCollectionWindow]: DI.instance(ShowCollectionWindowAction, {
    windowManager,
    window: 'Resources',
    items: fresh(({ UserManager }) => UserManager.getCurrentUser().items),
  }),
};
