import { TapSystem } from '../../input/TapSystem';
import { RemovalSystem } from './RemovalSystem';

export class RemoveOnTapSystem extends RemovalSystem {
  override process(): boolean {
    const tap = this.world.getState(TapSystem.STATE_TAP)?.data;
    const grid = this.world.getEnabledComponent('tiles')?.grid;
    if (grid && tap?.entity.hasEnabledComponent('removeOnTap')) this.remove([{ grid, ...tap }]);
    return false;
  }
}
