import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import type { Grid } from '../../entities/Grid';
import type { Spot } from '../../entities/Spot';
import { pushedState, setState, type StateName } from '../../entities/State';
import type { DeliveryTask } from '../../tasks/Task';
import { DestroySystem } from '../DestroySystem';
import {
  type Delivery,
  UpdateEntityTaskSystem,
  type UpdateEntityTaskSystemOptions,
} from './UpdateEntityTaskSystem';

export interface EntityTaskSystemOptions extends UpdateEntityTaskSystemOptions {
  /** States after which there may be deliveries without a task. */
  createStates?: readonly StateName[];
  /** Whether a delivery is completed as soon as all parts are handed in. */
  autoComplete?: boolean;
}

interface GivenTask {
  entity: Entity;
  task: DeliveryTask;
}

/** Gives deliveries their tasks, hands in parts and completes them. */
export class EntityTaskSystem extends UpdateEntityTaskSystem {
  /** `cell` is that of the part, `target` the delivery. */
  static readonly STATE_DO_ADD_TASK_PART = setState<Spot & { target: Entity }>(
    Symbol('EntityTaskSystem.STATE_DO_ADD_TASK_PART'),
  );
  static readonly STATE_ADD_TASK_PART = setState<{ grid: Grid; entity: Entity; part: Entity }>(
    Symbol('EntityTaskSystem.STATE_ADD_TASK_PART'),
  );
  static readonly STATE_DO_COMPLETE_TASK = setState<Spot>(Symbol('EntityTaskSystem.STATE_DO_COMPLETE_TASK'));
  static readonly STATE_COMPLETE_TASK = pushedState<Spot & { task: DeliveryTask }>(
    Symbol('EntityTaskSystem.STATE_COMPLETE_TASK'),
  );
  /** Hands in the nearest entities of the type `part`, as many as are needed. */
  static readonly STATE_DO_COLLECT_TASK_PART = setState<Spot & { part: string }>(
    Symbol('EntityTaskSystem.STATE_DO_COLLECT_TASK_PART'),
  );
  static readonly STATE_COLLECT_TASK_PART = setState<
    Spot & { collect: readonly { entity: Entity; cell: Cell }[] }
  >(Symbol('EntityTaskSystem.STATE_COLLECT_TASK_PART'));
  static readonly STATE_CREATE_TASKS = pushedState<GivenTask>(Symbol('EntityTaskSystem.STATE_CREATE_TASKS'));
  /** Tasks that were restored after loading. */
  static readonly STATE_RESTORE_TASKS = pushedState<GivenTask>(
    Symbol('EntityTaskSystem.STATE_RESTORE_TASKS'),
  );

  readonly #createStates: readonly StateName[];
  readonly #autoComplete: boolean;

  constructor({ createStates = [], autoComplete = false, ...options }: EntityTaskSystemOptions) {
    super(options);
    this.#createStates = createStates;
    this.#autoComplete = autoComplete;
  }

  canAddTaskPart(target: Entity | null, part: Entity | null): boolean {
    return (
      part !== null &&
      part.hasEnabledComponent('taskPart') &&
      (target?.getEnabledComponent('task')?.canAddPart(part.type) ?? false)
    );
  }

  override process(): boolean {
    const request = this.world.getState(EntityTaskSystem.STATE_DO_COMPLETE_TASK)?.data;
    if (request) this.#complete(request);
    this.#addPart();
    this.#collectParts();
    if (this.world.hasState(this.#createStates)) this.#giveTasks(this.findDeliveries());
    return super.process();
  }

  protected override update(deliveries: readonly Delivery[]): void {
    if (this.#autoComplete) for (const delivery of deliveries) this.#complete(delivery);
    super.update(deliveries);
  }

  #complete({ grid, cell, entity }: Spot): void {
    const component = entity.getEnabledComponent('task');
    if (!component?.task || component.isComplete || !component.isActive) return;
    component.isComplete = true;
    this.world.pushState(EntityTaskSystem.STATE_COMPLETE_TASK, { grid, cell, entity, task: component.task });
  }

  #addPart(): void {
    const request = this.world.getState(EntityTaskSystem.STATE_DO_ADD_TASK_PART)?.data;
    if (!request || !this.canAddTaskPart(request.target, request.entity)) return;
    const { grid, target, cell, entity: part } = request;
    target.getEnabledComponent('task')?.addPart(part.type);
    this.#takeOff({ grid, cell, entity: part });
    this.world.setState(EntityTaskSystem.STATE_ADD_TASK_PART, { grid, entity: target, part });
  }

  #collectParts(): void {
    const request = this.world.getState(EntityTaskSystem.STATE_DO_COLLECT_TASK_PART)?.data;
    const component = request?.entity.getEnabledComponent('task');
    if (!request || !component) return;
    const { grid, cell, entity, part } = request;
    const distance = ({ row, col }: Cell) => (row - cell.row) ** 2 + (col - cell.col) ** 2;
    const collect = grid
      .placed('taskPart')
      .filter((placed) => placed.component.enable && placed.entity.type === part)
      .sort((a, b) => distance(a.cell) - distance(b.cell))
      .filter(() => component.addPart(part));
    if (collect.length === 0) return;
    for (const taken of collect) this.#takeOff({ grid, cell: taken.cell, entity: taken.entity });
    this.world.setState(EntityTaskSystem.STATE_COLLECT_TASK_PART, { grid, cell, entity, collect });
  }

  #takeOff(spot: Spot): void {
    spot.cell.setEntity(null, spot.entity.layer);
    this.world.pushState(DestroySystem.STATE_DESTROY, spot);
  }

  /** Gives loaded deliveries the task that they had, and the next one if that is complete or no longer exists. */
  #giveTasks(deliveries: readonly Delivery[]): void {
    for (const { entity, component } of deliveries) {
      const registry = this.taskRegistries[entity.type];
      const isDone = component.enable && component.isComplete;
      if (!registry || (component.task && !isDone)) continue;
      const saved = isDone ? null : registry.getTask(component.type, component.id);
      // If the next task is not available yet, the next call tries again.
      const task = saved ?? registry.switchToNextTask();
      if (!task) continue;
      // A delivery that is on its way stays complete, and brings the reward of its new task.
      const isOnItsWay = !component.enable && component.isComplete;
      component.task = task;
      if (!saved) component.isComplete = isOnItsWay;
      const state = saved ? EntityTaskSystem.STATE_RESTORE_TASKS : EntityTaskSystem.STATE_CREATE_TASKS;
      this.world.pushState(state, { entity, task });
    }
  }
}
