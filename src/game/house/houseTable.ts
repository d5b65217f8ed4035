import type { ActionTable } from '#framework/actions/ActionNames';
import { answers } from '#framework/actions/ActionCaller';
import type { AdventureTask } from './tasks/AdventureTask';
import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { ConditionalAction } from '#framework/actions/ConditionalAction';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import type { SceneOptions } from '#framework/scenes/SceneComponent';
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

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    LoadMainScene: null;
    LoadMergeScene: null;
    ExecuteTask: { task: AdventureTask };
    GoToTask: { task: AdventureTask };
    GoTaskAndShowInfoTaskWindow: { task: AdventureTask };
    CheckDayIsUnavailable: null;
    ShowToBeContinuedWindow: null;
    ShowTaskWindow: null;
    /** Without a task, the first that the player can pay for. */
    ShowInfoTaskWindow: { task?: AdventureTask };
    ShowCoinShortageWindow: { task: AdventureTask };
    ShowResourceCollectionWindow: null;
  }
}

const sceneManager = DI.cfg('SceneManager');
const windowManager = DI.cfg('WindowManager');
const tasks = metaModule('tasks');

const loadScene =
  (scene: SceneName, options?: SceneOptions) =>
  ({ SceneManager }: Services) =>
    SceneManager.loadScene(scene, options, [], { strategyName: SceneLoaderStrategyName.Curtain });

/** Actions that switch between house and board, and those about the tasks of the house. */
export const houseTable = {
  LoadMainScene: loadScene(SceneName.Main),
  LoadMergeScene: loadScene(SceneName.Merge),
  ExecuteTask: DI.partial(ExecuteTaskAction, { sceneManager, tasks }),
  GoToTask: DI.partial(GoToTaskAction, { sceneManager }),
  GoTaskAndShowInfoTaskWindow: sequence(proxy('GoToTask'), proxy('ShowInfoTaskWindow')),
  CheckDayIsUnavailable: DI.instance(ConditionalAction, {
    condition: fresh(({ MetaGameManager: { modules } }) => ({
      check: () =>
        !modules.tasks.getTaskDayState().isAvailable && modules.tasks.getFilteredTasks().length === 0,
    })),
    caller: answers(ConditionalAction, { true: 'ShowToBeContinuedWindow', false: 'ShowTaskWindow' }),
  }),
  ShowToBeContinuedWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: fresh(({ MetaGameManager: { modules } }) =>
      modules.tasks.getTaskDayState().isStoryEnd ? 'TheEnd' : 'ToBeContinued',
    ),
    autoClose: false,
    caller: answers(ShowHelpWindowAction, { button: 'LoadMergeScene' }),
  }),
  ShowTaskWindow: DI.instance(ShowTaskWindowAction, {
    windowManager,
    window: 'Tasks',
    tasks,
    caller: answers(ShowTaskWindowAction, { selectTask: 'GoTaskAndShowInfoTaskWindow' }),
  }),
  ShowInfoTaskWindow: DI.instance(ShowInfoTaskWindowAction, {
    windowManager,
    window: 'InfoTask',
    tasks,
    payHandlers: DI.cfg('PayResources'),
    actionManager: DI.cfg('ActionManager'),
  }),
  ShowCoinShortageWindow: DI.instance(ShowShortageWindowAction, {
    windowManager,
    window: 'TaskResourcesShortage',
    payHandlers: DI.cfg('PayResources'),
    actions: [{ caller: 'play', event: WindowButtonEvent.Click, once: true }],
    caller: answers(ShowShortageWindowAction, { play: 'LoadMergeScene' }),
  }),
  ShowResourceCollectionWindow: DI.instance(ShowCollectionWindowAction, {
    windowManager,
    window: 'Resources',
    items: fresh(({ UserManager }) => UserManager.getCurrentUser().items),
  }),
} satisfies Partial<ActionTable>;
