import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import { LockSystem } from '../lock-system/LockSystem';
import { RemovalSystem } from './RemovalSystem';

export class RemoveOnUnlockSystem extends RemovalSystem {
  static readonly STATE_REMOVE_ON_UNLOCK = pushedState<Spot>(
    Symbol('RemoveOnUnlockSystem.STATE_REMOVE_ON_UNLOCK'),
  );

  override process(): boolean {
    const unlocked = this.world.pushed(LockSystem.STATE_UNLOCK);
    this.remove(
      unlocked.filter(({ entity }) => entity.hasEnabledComponent('removeOnUnlock')),
      RemoveOnUnlockSystem.STATE_REMOVE_ON_UNLOCK,
    );
    return false;
  }
}
