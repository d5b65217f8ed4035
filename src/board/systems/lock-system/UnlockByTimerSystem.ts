import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import { TimerSystem } from '../timer-system/TimerSystem';
import { LockSystem } from './LockSystem';

export class UnlockByTimerSystem extends LockSystem {
  static readonly STATE_UNLOCK_BY_TIMER_EXPIRED = pushedState<Spot>(
    Symbol('UnlockByTimerSystem.STATE_UNLOCK_BY_TIMER_EXPIRED'),
  );

  override process(): boolean {
    for (const { grid, cell, entity } of this.world.pushed(TimerSystem.STATE_TIMER_EXPIRED)) {
      if (!entity.hasEnabledComponent('unlockByTimer')) continue;
      entity.removeComponent('unlockByTimer');
      this.unlock({ grid, cell, entity });
      this.world.pushState(UnlockByTimerSystem.STATE_UNLOCK_BY_TIMER_EXPIRED, { grid, cell, entity });
    }
    return false;
  }
}
