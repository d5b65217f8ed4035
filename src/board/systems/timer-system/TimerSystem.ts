import type { TimerComponent } from '../../components/TimerComponent';
import type { Entity } from '../../entities/Entity';
import type { Spot } from '../../entities/Spot';
import { pushedState, setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { System } from '../System';

export interface UpdateTimerHandler {
  /** Called for every timer on every tick. Returns whether the pipeline should run. */
  handle(timer: TimerComponent, entity: Entity, world: World): boolean;
}

export interface ExpiredTimer extends Spot {
  /** The expired timer, which has been removed from the entity. */
  timer: TimerComponent;
}

/** Updates the timers of the board every second and reports those that have expired. */
export class TimerSystem extends System {
  static readonly STATE_TICK = setState(Symbol('TimerSystem.STATE_TICK'));
  static readonly STATE_TIMER_EXPIRED = pushedState<ExpiredTimer>(Symbol('TimerSystem.STATE_TIMER_EXPIRED'));

  readonly #world: World;
  readonly #handlers: readonly UpdateTimerHandler[];

  constructor({ world, handlers = [] }: { world: World; handlers?: readonly UpdateTimerHandler[] }) {
    super();
    this.#world = world;
    this.#handlers = handlers;
  }

  /** Returns whether the pipeline should run. */
  tick(): boolean {
    const world = this.#world;
    let isChanged = false;
    for (const { grid, cell, entity } of world.placed('timer')) {
      // Missing if the entity covers several cells and was already processed in another one.
      const timer = entity.getEnabledComponent('timer');
      if (!timer) continue;
      for (const handler of this.#handlers) if (handler.handle(timer, entity, world)) isChanged = true;
      if (!timer.isExpired) continue;
      entity.removeComponent('timer');
      world.pushState(TimerSystem.STATE_TIMER_EXPIRED, { grid, cell, entity, timer });
      isChanged = true;
    }
    world.setState(TimerSystem.STATE_TICK, {});
    return isChanged;
  }
}
