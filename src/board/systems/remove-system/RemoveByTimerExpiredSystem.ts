import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import { TimerSystem } from '../timer-system/TimerSystem';
import { RemovalSystem } from './RemovalSystem';

/** Removes entities whose timer has expired, such as a bubble that the player has not paid for. */
export class RemoveByTimerExpiredSystem extends RemovalSystem {
  static readonly STATE_REMOVE_BY_TIMER_EXPIRED = pushedState<Spot>(
    Symbol('RemoveByTimerExpiredSystem.STATE_REMOVE_BY_TIMER_EXPIRED'),
  );

  override process(): boolean {
    const expired = this.world
      .pushed(TimerSystem.STATE_TIMER_EXPIRED)
      .filter(({ entity }) => entity.hasEnabledComponent('removeOnTimerExpired'));
    for (const { entity } of expired) entity.removeComponent('removeOnTimerExpired');
    this.remove(expired, RemoveByTimerExpiredSystem.STATE_REMOVE_BY_TIMER_EXPIRED);
    return false;
  }
}
