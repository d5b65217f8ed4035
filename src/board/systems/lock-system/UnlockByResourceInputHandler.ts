import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { touchedSpot } from '../../input/touchedSpot';
import { UnlockByResourceSystem } from './UnlockByResourceSystem';

export class UnlockByResourceInputHandler extends InputHandler {
  static readonly INPUT_TYPE = 'unlockByResource';

  override handle(input: Input, prev: Input | null, world: World): boolean {
    if (input.type !== UnlockByResourceInputHandler.INPUT_TYPE) return false;
    const spot = touchedSpot(input, prev, world);
    const lock = spot?.entity.getEnabledComponent('lock');
    if (!spot || !lock) return false;
    if (!spot.entity.getEnabledComponent('unlockByResource')?.getUnlockResource(lock.type)) return false;
    world.setState(UnlockByResourceSystem.STATE_DO_UNLOCK_BY_RESOURCE, spot);
    return true;
  }
}
