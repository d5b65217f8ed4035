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

/** Seconds in which the camera turns to the marks. */
const TURN = 0.6;

/** Marks the open tasks on the map. A touch tells more about one. */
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

  /** After a zoom: marks are as large on the screen however close the camera is. */
  handle(): void {
    const { marks, camera, scaleOrigin = 1 } = this.options;
    marks.setScale(scaleOrigin / camera.zoomRatio);
  }

  /** Follows the tasks that are open now. */
  update(): void {
    const { marks, tasks } = this.options;
    marks.clear();
    marks.add(tasks.getTasks());
  }

  getMark(taskId: number): Node | null {
    return this.options.marks.getMark(taskId);
  }

  show(taskId?: number): Promise<void> {
    if (taskId === undefined) {
      this.#isShownAtStart = true;
      inBackground(this.#bringIntoSight());
    }
    return this.options.marks.show(taskId);
  }

  hide(taskId?: number): Promise<void> {
    // The story may begin before the scene does.
    if (taskId === undefined) this.#isShownAtStart = false;
    return this.options.marks.hide(taskId);
  }

  /** A story leaves the camera where it was needed. What the player cannot do yet is no reason to go away from there. */
  async #bringIntoSight(): Promise<void> {
    const { marks, camera, tasks } = this.options;
    // The scene may have just opened, and the camera have just moved.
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
