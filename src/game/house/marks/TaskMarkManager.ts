import { EventEmitter } from '#core/events/EventEmitter';
import { DragRelay } from '#engine/input/DragRelay';
import { MAX_Z, type Node } from '#engine/nodes/Node';
import { instantiate } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import type { TiledMapManager } from '../states/TiledMapManager';
import type { AdventureTask, TypeTask } from '../tasks/AdventureTask';
import { MARK_ROOM } from './markLook';
import { moveApart } from './moveApart';
import { ResourcesConfig } from './ResourcesConfig';
import { TaskMarkComponent } from './TaskMarkComponent';

const prefabs: Readonly<Record<TypeTask, string>> = {
  adventure: ResourcesConfig.TaskMarkPrefab,
  'meta-entity': ResourcesConfig.SpecialTaskMarkPrefab,
};

export interface TaskMarkManagerOptions {
  /** The node of the map. */
  readonly parent: Node;
  readonly mapManager: Pick<TiledMapManager, 'getPoints'>;
}

/** The marks of the open tasks, each at the place of its task. */
export class TaskMarkManager {
  /** Announced with the task whose mark has been touched. */
  static readonly EVENT_SELECT_MARK = 'TaskMarkManager.EVENT_SELECT_MARK';

  readonly events = new EventEmitter();
  readonly #options: TaskMarkManagerOptions;
  readonly #marks = new Map<number, TaskMarkComponent>();
  #isVisible = false;
  #scale = 1;

  constructor(options: TaskMarkManagerOptions) {
    this.#options = options;
  }

  /** Also applies to marks that are added later. */
  get isVisible(): boolean {
    return this.#isVisible;
  }

  /** Creates no mark for a task without a place on the map. Marks that are lower on the map are drawn in front. */
  add(tasks: readonly AdventureTask[]): void {
    const { parent, mapManager } = this.#options;
    const marked = tasks.flatMap((task) => {
      const [place] = mapManager.getPoints(task.locationPath ?? '', 'task');
      return place ? [{ task, place: parent.toLocal(place) }] : [];
    });
    const places = moveApart(
      marked.map(({ place }) => place),
      MARK_ROOM,
    );
    const placed = marked.map(({ task }, i) => ({ task, position: places[i]! }));
    for (const { task, position } of placed.sort((a, b) => b.position.y - a.position.y)) {
      const mark = instantiate(prefabs[task.type]).need(TaskMarkComponent);
      const select = () => this.events.announce(TaskMarkManager.EVENT_SELECT_MARK, task);
      mark.setTask(task);
      mark.node.on(TaskMarkComponent.EVENT_SELECT, select);
      Object.assign(mark.node, { scale: this.#scale, zIndex: MAX_Z, position });
      // The player can also move the map by a drag that begins on a mark.
      mark.node.addComponent(DragRelay, { to: scenes.find('Canvas') });
      parent.addChild(mark.node);
      this.#marks.set(task.id, mark);
      void (this.#isVisible ? mark.show() : mark.hide());
    }
  }

  clear(): void {
    for (const { node } of this.getAll()) node.destroy();
    this.#marks.clear();
  }

  getAll(): readonly TaskMarkComponent[] {
    return [...this.#marks.values()];
  }

  getMark(taskId: number): Node | null {
    return this.#marks.get(taskId)?.node ?? null;
  }

  /** Shows the mark of the task. Without a task, or if it has no mark, all marks are shown. */
  async show(taskId?: number): Promise<void> {
    this.#isVisible = true;
    await Promise.all(this.#chosen(taskId).map((mark) => mark.show()));
  }

  async hide(taskId?: number): Promise<void> {
    this.#isVisible = false;
    await Promise.all(this.#chosen(taskId).map((mark) => mark.hide()));
  }

  setScale(scale: number): void {
    this.#scale = scale;
    for (const { node } of this.getAll()) node.scale = scale;
  }

  #chosen(taskId?: number): readonly TaskMarkComponent[] {
    const one = taskId === undefined ? undefined : this.#marks.get(taskId);
    return one ? [one] : this.getAll();
  }
}
