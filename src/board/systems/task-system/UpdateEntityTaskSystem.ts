import type { TaskComponent } from '../../components/TaskComponent';
import type { TaskPartComponent } from '../../components/TaskPartComponent';
import type { Entity } from '../../entities/Entity';
import type { Spot } from '../../entities/Spot';
import { pushedState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { DeliveryTask } from '../../tasks/Task';
import { PipelineProcessSystem } from '../System';

/** Where the entities of one type get their tasks from. */
export interface IEntityTaskRegistry {
  getTask(type: string, id: DeliveryTask['id']): DeliveryTask | null;
  /** Moves on to the next task for good. */
  switchToNextTask(): DeliveryTask | null;
}

export interface UpdateEntityTaskSystemOptions {
  world: World;
  /** By entity type. */
  taskRegistries?: Readonly<Record<string, IEntityTaskRegistry>>;
  /** After any of these, the board may hold more or less of what the deliveries ask for. */
  updateStates?: readonly StateName[];
}

/** An entity that stands for a task. */
export interface Delivery extends Spot {
  component: TaskComponent;
}

/** Tells deliveries what the board holds for them, and entities which deliveries ask for them. */
export class UpdateEntityTaskSystem extends PipelineProcessSystem {
  static readonly STATE_UPDATE_TASK_PARTS = pushedState<{
    /** Those that a delivery began or ceased to ask for. */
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

/** Tells the deliveries of one more part, and the part who asks for it; true when that has changed. */
function offer(part: TaskPartComponent, askedBy: readonly Delivery[], types: readonly string[]): boolean {
  for (const { component } of askedBy)
    component.setAvailablePartCount(part.type, component.getAvailablePartCount(part.type) + 1);
  const on = askedBy.map(({ entity }) => entity.type);
  const off = types.filter((type) => !on.includes(type));
  const isSwitchedOff = part.updateState(false, off);
  return part.updateState(true, on) || isSwitchedOff;
}
