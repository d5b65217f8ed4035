import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import { ActivationEntitySystem } from '../activation-system/ActivationEntitySystem';
import { RemovalSystem } from './RemovalSystem';

export class RemoveOnActivateSystem extends RemovalSystem {
  static readonly STATE_REMOVE_ON_ACTIVATE = pushedState<Spot>(
    Symbol('RemoveOnActivateSystem.STATE_REMOVE_ON_ACTIVATE'),
  );

  override process(): boolean {
    const activated = this.world.getState(ActivationEntitySystem.STATE_ACTIVATION)?.data;
    if (activated?.entity.hasEnabledComponent('removeOnActivate'))
      this.remove([activated], RemoveOnActivateSystem.STATE_REMOVE_ON_ACTIVATE);
    return false;
  }
}
