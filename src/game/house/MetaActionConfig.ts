import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { sleep } from '#core/time/sleep';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable } from '#framework/actions/ActionNames';
import { LimitedSequenceAction } from '#framework/actions/LimitedSequenceAction';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import type { SceneOptions } from '#framework/scenes/SceneComponent';
import { conditionOf, when } from '#game/actions/ConditionConfig';
import { metaModule } from '#game/actions/metaModule';
import { SceneName } from '#game/actions/scenes/SceneConfig';
import { SceneLoaderStrategyName } from '#game/actions/scenes/SceneLoaderStrategyConfig';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { StoryActionConfig } from './story/StoryActionConfig';
import { executeTask, goToTask, goToTaskAndShowIt } from './taskActions';
import type { AdventureTask } from './tasks/AdventureTask';
import { ShowInfoTaskWindowAction } from './windows/ShowInfoTaskWindowAction';
import { ShowResourceCollectionWindowAction } from './windows/ShowResourceCollectionWindowAction';
import {
  ShowResourceShortageWindowAction,
  type ShowResourceShortageWindowOptions,
} from './windows/ShowResourceShortageWindowAction';
import { ShowTaskWindowAction } from './windows/ShowTaskWindowAction';

type Missing = Pick<ShowResourceShortageWindowOptions, 'task' | 'items' | 'states'>;

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    LoadMainScene: null;
    /**
     * Opens the house with a hidden interface and without a welcome, for a story that shows the interface at its end.
     */
    LoadMainSceneWithoutUI: null;
    LoadMainSceneWithDelay: null;
    TryLoadMergeScene: null;
    LoadMergeScene: null;
    /** Opens the board and scrolls to the order that brings the piece for the story. */
    LoadMergeSceneForPiece: null;
    ExecuteTask: { task: AdventureTask };
    GoToTask: { task: AdventureTask };
    GoTaskAndShowInfoTaskWindow: { task: AdventureTask };
    CheckDayIsUnavailable: null;
    DoShowTaskWindow: null;
    DoShowGameEndWindow: null;
    ShowToBeContinuedWindow: null;
    ShowTaskWindow: null;
    /** Without a task, the window shows the first one that the player can pay for. */
    ShowInfoTaskWindow: { task?: AdventureTask };
    ShowCoinShortageWindow: Missing;
    ShowUnlockResourcesShortageWindow: Missing;
    ShowResourceCollectionWindow: null;
  }
}

const windowManager = DI.cfg('WindowManager');
const tasks = metaModule('tasks');

/** Milliseconds for which the player sees the map before a task is shown. */
const ARRIVAL = 400;

const loadScene =
  (scene: SceneName, options?: SceneOptions) =>
  ({ SceneManager }: Services) =>
    SceneManager.loadScene(scene, options, [], { strategyName: SceneLoaderStrategyName.Curtain });

const shortage = (
  window: 'TaskResourcesShortage' | 'UnlockResourcesShortage',
  button: 'LoadMergeScene' | 'DoShowInAppTabsShopWindow',
) =>
  DI.instance(ShowResourceShortageWindowAction, {
    windowManager,
    window,
    payHandlers: DI.cfg('PayResources'),
    // The board replaces this scene together with its windows, so only the shop has to close the window.
    actions: [
      {
        caller: 'button',
        event: WindowButtonEvent.Click,
        once: true,
        closeWindow: button !== 'LoadMergeScene',
      },
    ],
    caller: answers(ShowResourceShortageWindowAction, { button }),
  });

/** Actions that switch between house and board, and actions about the tasks of the house. */
export const MetaActionConfig = {
  ...StoryActionConfig,
  LoadMainScene: loadScene(SceneName.Main),
  LoadMainSceneWithoutUI: loadScene(SceneName.Main, {
    presenters: { UI: { visible: false }, TaskMark: { visible: false }, TaskScenario: { isWelcome: false } },
  }),
  LoadMainSceneWithDelay: sequence(proxy('LoadMainSceneWithoutUI'), () => sleep(ARRIVAL)),
  LoadMergeScene: loadScene(SceneName.Merge),
  LoadMergeSceneForPiece: sequence(
    proxy('LoadMergeScene'),
    proxy('ScrollCollectionToTask', { target: { type: 'task', taskType: 'meta' } }),
  ),
  TryLoadMergeScene: when('MergeSceneActionCondition', null, 'LoadMergeScene'),
  ExecuteTask: executeTask,
  GoToTask: goToTask,
  GoTaskAndShowInfoTaskWindow: goToTaskAndShowIt,
  CheckDayIsUnavailable: when('NoTaskCondition', 'DoShowGameEndWindow', 'DoShowTaskWindow'),
  DoShowGameEndWindow: DI.instance(LimitedSequenceAction, {
    actionLimit: 1,
    config: [
      { action: proxy('DoShowTournamentWindow'), condition: conditionOf('TournamentCondition') },
      { action: proxy('ShowToBeContinuedWindow') },
    ],
  }),
  DoShowTaskWindow: when('OneMetaTaskCondition', 'ShowInfoTaskWindow', 'ShowTaskWindow'),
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
    map: DI.cfg('MapManager'),
    caller: answers(ShowInfoTaskWindowAction, {
      execute: 'ExecuteTask',
      play: 'LoadMergeScene',
      makePiece: 'LoadMergeSceneForPiece',
    }),
  }),
  ShowCoinShortageWindow: shortage('TaskResourcesShortage', 'LoadMergeScene'),
  ShowUnlockResourcesShortageWindow: shortage('UnlockResourcesShortage', 'DoShowInAppTabsShopWindow'),
  ShowResourceCollectionWindow: DI.instance(ShowResourceCollectionWindowAction, {
    windowManager,
    window: 'Resources',
    items: fresh(({ UserManager }) => UserManager.getCurrentUser().items),
  }),
} satisfies Partial<ActionTable>;
