import type { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import type { Autosave } from '#framework/storage/Autosave';
import { inBackground } from '#framework/inBackground';
import type { PresenterTable } from '#framework/presenters/Presenters';
import type { CompletedTask, TaskMetaModule } from '../meta-game/house/TaskMetaModule';
import type { ObjectMetaModule } from '../meta-game/house/ObjectMetaModule';
import { HEROINE } from './people/heroine';
import type { TaskScenario } from './presenters/TaskScenarioPresenter';
import type { TiledMapManager } from './states/TiledMapManager';

export interface ShowTaskOptions {
  readonly presenters: Required<Pick<PresenterTable, 'MapCamera' | 'MapObject' | 'TaskMark' | 'UI'>>;
  readonly mapManager: Pick<TiledMapManager, 'change'>;
  readonly backdrop: Pick<BackdropManager, 'enable' | 'disable'>;
  readonly autosave: Pick<Autosave, 'save'>;
  readonly objects: Pick<ObjectMetaModule, 'changePoint'>;
  readonly tasks: Pick<TaskMetaModule, 'getTaskState' | 'startDay'>;
}

/** Seconds of the way to the next place. */
const WAY = 1;

/** Mirta goes where the task is, the thing changes, and the next tasks are marked. */
export function showTask(options: ShowTaskOptions, { task, isCompletedDay }: CompletedTask): TaskScenario {
  const { presenters, mapManager, backdrop, autosave, objects, tasks } = options;
  const { MapCamera, MapObject, TaskMark, UI } = presenters;
  const path = task.locationPath;
  const [view, place] = [
    { path, target: 'camera' },
    { path, target: HEROINE },
  ];
  // As it is at the end: a game that is killed on the way comes back to that.
  objects.changePoint('camera', view);
  objects.changePoint(HEROINE, place);

  const arrive = () => Promise.all([MapCamera.scrollToTarget(view, WAY), MapObject.move(HEROINE, place)]);
  const { day } = tasks.getTaskState();
  const openDay = async () => {
    tasks.startDay();
    await mapManager.change({ [`day_${day}`]: 2 });
  };
  return [
    ['lock', () => backdrop.enable()],
    ['save', () => inBackground(autosave.save())],
    ['hide the interface', () => Promise.all([UI.hide(), TaskMark.hide()])],
    ['go there', arrive],
    ['change', () => mapManager.change(task.entityStates)],
    ['marks', () => TaskMark.update()],
    ...(isCompletedDay ? ([['new day', openDay]] as const) : []),
    ['show the interface', () => Promise.all([UI.show(), TaskMark.show()])],
    ['unlock', () => backdrop.disable()],
  ];
}
