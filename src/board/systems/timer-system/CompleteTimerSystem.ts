import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { PipelineProcessSystem } from '../System';

interface TimedEntity {
  entity: Entity;
  cell?: Cell;
}

/** Makes a timer expire before its time. The next tick reports it as expired. */
export class CompleteTimerSystem extends PipelineProcessSystem {
  static readonly STATE_DO_COMPLETE_TIMER = setState<TimedEntity>(
    Symbol('CompleteTimerSystem.STATE_DO_COMPLETE_TIMER'),
  );
  static readonly STATE_COMPLETE_TIMER = setState<TimedEntity>(
    Symbol('CompleteTimerSystem.STATE_COMPLETE_TIMER'),
  );

  override process(): boolean {
    const request = this.world.getState(CompleteTimerSystem.STATE_DO_COMPLETE_TIMER)?.data;
    const timer = request?.entity.getEnabledComponent('timer');
    if (!request || !timer) return false;
    timer.complete();
    this.world.setState(CompleteTimerSystem.STATE_COMPLETE_TIMER, request);
    return false;
  }
}

export class CompleteTimerInputHandler extends InputHandler {
  static readonly INPUT_TYPE_COMPLETE_TIMER = 'CompleteTimerInputHandler.INPUT_TYPE_COMPLETE_TIMER';

  override handle({ type, data: { entity, cell } }: Input, _prev: Input | null, world: World): boolean {
    if (type !== CompleteTimerInputHandler.INPUT_TYPE_COMPLETE_TIMER) return false;
    if (!entity?.hasEnabledComponent('timer')) return false;
    world.setState(CompleteTimerSystem.STATE_DO_COMPLETE_TIMER, { entity, cell });
    return true;
  }
}
