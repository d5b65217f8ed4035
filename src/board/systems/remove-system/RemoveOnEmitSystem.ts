import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import type { EmitData } from '../emit-system/EmitData';
import { EmitSystem } from '../emit-system/EmitSystem';
import { RemovalSystem } from './RemovalSystem';

/** Removes an emitter that has no candidates left, or has emitted its largest number of times. */
export class RemoveOnEmitSystem extends RemovalSystem {
  static readonly STATE_REMOVE_ON_EMIT = pushedState<Spot>(Symbol('RemoveOnEmitSystem.STATE_REMOVE_ON_EMIT'));

  override process(): boolean {
    const requests = this.world.pushed(EmitSystem.STATE_PROCESS_EMIT_DATA);
    return this.remove(requests.filter(isDone), RemoveOnEmitSystem.STATE_REMOVE_ON_EMIT);
  }
}

function isDone({ entity, trigger }: EmitData): boolean {
  const limit = entity.getEnabledComponent('removeOnEmit');
  if (!limit) return false;
  const isEmpty = entity.getEnabledComponent(trigger)?.hasEntities === false;
  return isEmpty || limit.currentEmitCount >= limit.maxEmitCount;
}
