import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { touchedSpot } from '../../input/touchedSpot';
import { SaleSystem } from './SaleSystem';

export class SaleInputHandler extends InputHandler {
  static readonly INPUT_TYPE_SALE = Symbol('SaleInputHandler.INPUT_TYPE_SALE');
  static readonly INPUT_TYPE_UNDO_SALE = Symbol('SaleInputHandler.INPUT_TYPE_UNDO_SALE');

  override handle(input: Input, prev: Input | null, world: World): boolean {
    if (input.type === SaleInputHandler.INPUT_TYPE_UNDO_SALE) {
      world.setState(SaleSystem.STATE_DO_UNDO_SALE, {});
      return true;
    }
    const spot = input.type === SaleInputHandler.INPUT_TYPE_SALE ? touchedSpot(input, prev, world) : null;
    if (!spot?.entity.hasEnabledComponent('sale')) return false;
    world.setState(SaleSystem.STATE_DO_SALE, spot);
    return true;
  }
}
