import { fromScreen, toScreen } from '#engine/drawing/stage';
import { frames } from '#engine/frames';
import type { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';
import type { ActionManager } from '#framework/actions/ActionManager';
import { inBackground } from '#framework/inBackground';
import type { Presenter } from '#framework/presenters/Presenter';
import type { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import type { CameraHandler } from '#framework/ui/camera/CompositeCameraHandler';
import { TaskMetaModule } from '../modules/TaskMetaModule';
import type { AdventureTask } from '../tasks/AdventureTask';
import { TaskMarkManager } from './TaskMarkManager';
import { wayIntoSight } from './wayIntoSight';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    TaskMark: TaskMarkPresenter;
  }
}

export interface TaskMarkPresenterOptions {
  readonly marks: TaskMarkManager;
  readonly tasks: Pick<TaskMetaModule, 'events' | 'getFilteredTasks' | 'getTasks'>;
  readonly actionManager: Pick<ActionManager, 'run'>;
  readonly camera: Pick<CameraControlComponent, 'setWorldPosition' | 'zoomRatio'>;
  /** The size of the marks on the screen, as a factor. */
  readonly scaleOrigin?: number;
}

/** Seconds for which the camera moves to the marks. */
const TURN = 0.6;

/** Shows marks for the open tasks on the map. A touch on one opens a window with the task. */
export class TaskMarkPresenter implements Presenter<{ readonly visible?: boolean }>, CameraHandler {
  #isShownAtStart = true;

  constructor(private readonly options: TaskMarkPresenterOptions) {}

  get isHidden(): boolean {
    return !this.options.marks.isVisible;
  }

  async init({ visible = true }: { readonly visible?: boolean } = {}): Promise<void> {
    const { marks, tasks } = this.options;
    this.#isShownAtStart = visible;
    tasks.events.on(TaskMetaModule.EVENT_OPEN_TASKS, this.update, this);
    marks.events.on(TaskMarkManager.EVENT_SELECT_MARK, this.#select, this);
    this.handle();
    this.update();
  }

  async run(): Promise<void> {
    await (this.#isShownAtStart ? this.show() : this.hide());
  }

  release(): void {
    this.options.tasks.events.remove(TaskMetaModule.EVENT_OPEN_TASKS, this.update, this);
  }

  /** Called after a zoom, so that marks keep their size on the screen. */
  handle(): void {
    const { marks, camera, scaleOrigin = 1 } = this.options;
    marks.setScale(scaleOrigin / camera.zoomRatio);
  }

  /** Replaces the marks by those of the present tasks. */
  update(): void {
    const { marks, tasks } = this.options;
    marks.clear();
    marks.add(tasks.getTasks());
  }

  getMark(taskId: number): Node | null {
    return this.options.marks.getMark(taskId);
  }

  async show(taskId?: number): Promise<void> {
    if (taskId === undefined) this.#isShownAtStart = true;
    await this.options.marks.show(taskId);
    // The player must not touch the map before: a drag would be lost while the camera moves.
    if (taskId === undefined) await this.#bringIntoSight();
  }

  hide(taskId?: number): Promise<void> {
    // The story may begin before the scene has called `run`, which would show the marks.
    if (taskId === undefined) this.#isShownAtStart = false;
    return this.options.marks.hide(taskId);
  }

  /**
   * Moves the camera to the marks, since a story can leave it anywhere. Marks of tasks that the player cannot choose
   * yet do not count.
   */
  async #bringIntoSight(): Promise<void> {
    const { marks, camera, tasks } = this.options;
    if (tasks.getFilteredTasks().length === 0) return;
    // The positions are right only after the next layout, because the scene may have just opened, or the camera moved.
    await frames.nextLayout();
    const nodes = tasks.getFilteredTasks().flatMap(({ id }) => marks.getMark(id) ?? []);
    const map = nodes[0]?.parent;
    const { width, height } = screen.visible;
    const way = wayIntoSight(
      nodes.map((node) => toScreen(node)),
      { width, height },
    );
    if (!map || (way.x === 0 && way.y === 0)) return;
    const middle = fromScreen(map, { x: width / 2 - way.x, y: height / 2 - way.y });
    await camera.setWorldPosition(map.toWorld(middle), TURN);
  }

  #select(task: AdventureTask): void {
    inBackground(this.options.actionManager.run('ShowInfoTaskWindow', { task }));
  }
}
