import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { AnimatedLayout } from '#framework/ui/layouts/AnimatedLayout';
import type { Task, TaskId } from '../../tasks/Task';
import type { ITaskSortStrategy } from '../../tasks/taskSorting';
import type { TaskPartViewComponent } from './TaskPartViewComponent';
import { TaskViewComponent } from './TaskViewComponent';

export interface TaskCard {
  readonly task: Task;
  readonly view: TaskViewComponent;
}

/** The sorted cards of the orders. The last card is the top one. It is complete if any order is. */
export class TaskCollectionViewComponent extends Component {
  /** Emitted with the order when the player hands it in. */
  static readonly EVENT_INPUT_TASK = 'TaskCollectionViewComponent.EVENT_INPUT_TASK';
  /** Emitted with the type of an item when the player wants to know more about it. */
  static readonly EVENT_ENTITY_CLICK = 'TaskCollectionViewComponent.EVENT_ENTITY_CLICK';

  /** The layout of the cards, which are children of its node. */
  layout!: AnimatedLayout;
  sortStrategy!: ITaskSortStrategy;
  /** Whether the first orders appear without an animation, as the board opens. */
  disableFirstAnimation = true;

  readonly #views = new Map<Task, TaskViewComponent>();
  #sorted: readonly Task[] = [];
  #isArranged = false;
  #isAnimated = false;

  override onLoad(): void {
    this.#isAnimated = this.layout.animated;
    if (this.disableFirstAnimation) this.layout.animated = false;
    // Adapt the size to the cards, so that a scroll view ends with the last one.
    this.layout.node.on(AnimatedLayout.EVENT_LAYOUT_CHANGED, ({ width, height }) =>
      this.node.setSize(width as number, height as number),
    );
    this.layout.node.on(AnimatedLayout.EVENT_CHILD_GONE, (card: Node) => card.destroy());
  }

  addTaskViews(cards: readonly TaskCard[]): void {
    this.#open();
    // The age of an order is counted from the moment at which its card appears.
    for (const { task } of cards) task.reset();
    this.#sorted = this.sortStrategy.sort([...this.#views.keys(), ...cards.map(({ task }) => task)]);
    for (const { task, view } of cards) {
      const { node } = view;
      node.on(TaskViewComponent.EVENT_INPUT_TASK, () =>
        this.node.emit(TaskCollectionViewComponent.EVENT_INPUT_TASK, task),
      );
      node.on(TaskViewComponent.EVENT_ENTITY_CLICK, (type) =>
        this.node.emit(TaskCollectionViewComponent.EVENT_ENTITY_CLICK, type),
      );
      this.layout.node.addChild(node, this.#sorted.indexOf(task));
      this.#views.set(task, view);
      if (this.#isArranged) view.animateAppearance();
      view.updateState(task);
    }
  }

  updateTaskViews(tasks: readonly Task[]): void {
    this.#open();
    for (const task of tasks) this.#views.get(task)?.updateState(task);
    this.#sorted = this.sortStrategy.sort([...this.#views.keys()]);
    this.#sorted.forEach((task, i) => {
      const { node } = this.#views.get(task)!;
      if (node.siblingIndex > i) node.siblingIndex = i;
    });
    if (this.#isArranged) return;
    this.layout.updateLayout();
    this.#isArranged = true;
  }

  removeTaskView(task: Task): void {
    this.#open();
    this.#views.get(task)?.node.detach();
    this.#views.delete(task);
    this.#sorted = this.#sorted.filter((other) => other !== task);
  }

  getTaskView(task: Task): TaskViewComponent | null {
    return this.#views.get(task) ?? null;
  }

  getTaskPartViews(task: Task, type: string): readonly TaskPartViewComponent[] {
    return this.getTaskView(task)?.getPartViews(type) ?? [];
  }

  /** Returns the orders as they were added or, with `isSorted`, as they are shown. */
  getTasks(isSorted = false): readonly Task[] {
    return isSorted ? this.#sorted : [...this.#views.keys()];
  }

  getTaskViewByType(type: string): TaskViewComponent | null {
    return this.#find((task) => task.type === type);
  }

  getTaskViewByGroup(group: TaskId): TaskViewComponent | null {
    return this.#find((task) => task.group === group);
  }

  getTopVisibleTaskView(): TaskViewComponent | null {
    const top = this.#sorted.at(-1);
    return top ? this.getTaskView(top) : null;
  }

  #find(matches: (task: Task) => boolean): TaskViewComponent | null {
    return [...this.#views].find(([task]) => matches(task))?.[1] ?? null;
  }

  #open(): void {
    if (this.disableFirstAnimation) this.layout.animated = this.#isArranged && this.#isAnimated;
  }
}
