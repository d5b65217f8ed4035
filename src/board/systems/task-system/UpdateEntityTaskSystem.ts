import type { TaskComponent } from '../../components/TaskComponent';
import type { TaskPartComponent } from '../../components/TaskPartComponent';
import type { Entity } from '../../entities/Entity';
import type { Spot } from '../../entities/Spot';
import { pushedState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { DeliveryTask } from '../../tasks/Task';
import { PipelineProcessSystem } from '../System';

/** The tasks for the deliveries of one entity type. */
export interface IEntityTaskRegistry {
  getTask(type: string, id: DeliveryTask['id']): DeliveryTask | null;
  /** Returns the next task. The current one will not come again. */
  switchToNextTask(): DeliveryTask | null;
}

export interface UpdateEntityTaskSystemOptions {
  world: World;
  /** The registries by entity type. */
  taskRegistries?: Readonly<Record<string, IEntityTaskRegistry>>;
  /** States after which the board may hold more or fewer of the wanted entities. */
  updateStates?: readonly StateName[];
}

/** An entity with the "task" component. */
export interface Delivery extends Spot {
  component: TaskComponent;
}

/** Counts the parts on the board for each delivery, and marks the entities that deliveries ask for. */
export class UpdateEntityTaskSystem extends PipelineProcessSystem {
  static readonly STATE_UPDATE_TASK_PARTS = pushedState<{
    /** Entities that are now wanted by a delivery or no longer are. */
    entities: readonly Entity[];
    tasks: readonly Spot[];
  }>(Symbol('UpdateEntityTaskSystem.STATE_UPDATE_TASK_PARTS'));

  protected readonly taskRegistries: Readonly<Record<string, IEntityTaskRegistry>>;
  readonly #updateStates: readonly StateName[];

  constructor({ world, taskRegistries = {}, updateStates = [] }: UpdateEntityTaskSystemOptions) {
    super({ world });
    this.taskRegistries = taskRegistries;
    this.#updateStates = updateStates;
  }

  override process(): boolean {
    if (this.world.hasState(this.#updateStates)) this.update(this.findDeliveries());
    return false;
  }

  protected findDeliveries(): readonly Delivery[] {
    return this.world.placed('task');
  }

  protected update(deliveries: readonly Delivery[]): void {
    const askers = new Map<string, Delivery[]>();
    for (const delivery of deliveries) {
      const { component } = delivery;
      if (!component.enable || !component.task) continue;
      for (const part of Object.keys(component.task.parts)) {
        component.setAvailablePartCount(part, 0);
        if (component.canAddPart(part)) askers.set(part, [...(askers.get(part) ?? []), delivery]);
      }
    }

    const entities: Entity[] = [];
    const types = Object.keys(this.taskRegistries);
    for (const { entity, component: part } of this.world.placed('taskPart')) {
      if (!part.enable) continue;
      const askedBy = askers.get(entity.type);
      if (askedBy ? offer(part, askedBy, types) : part.updateState(false, types)) entities.push(entity);
    }
    this.world.pushState(UpdateEntityTaskSystem.STATE_UPDATE_TASK_PARTS, { entities, tasks: deliveries });
  }
}

/**
 * Counts the part for the deliveries, and stores in it which of them ask for it. Returns whether that has changed.
 */
function offer(part: TaskPartComponent, askedBy: readonly Delivery[], types: readonly string[]): boolean {
  for (const { component } of askedBy)
    component.setAvailablePartCount(part.type, component.getAvailablePartCount(part.type) + 1);
  const on = askedBy.map(({ entity }) => entity.type);
  const off = types.filter((type) => !on.includes(type));
  const isSwitchedOff = part.updateState(false, off);
  return part.updateState(true, on) || isSwitchedOff;
}
