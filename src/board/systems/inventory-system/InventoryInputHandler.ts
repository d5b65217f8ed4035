import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { InventorySystem } from './InventorySystem';

export class InventoryInputHandler extends InputHandler {
  static readonly INPUT_TYPE_ADD_ITEM = Symbol('InventoryInputHandler.INPUT_TYPE_ADD_ITEM');
  static readonly INPUT_TYPE_GET_ITEM = Symbol('InventoryInputHandler.INPUT_TYPE_GET_ITEM');

  override handle({ type, data }: Input, _prev: Input | null, world: World): boolean {
    const { grid, cell, entity, slotIndex, entityId, gridKey, targetCell } = data;
    if (type === InventoryInputHandler.INPUT_TYPE_ADD_ITEM && grid && cell && entity) {
      world.setState(InventorySystem.STATE_DO_ADD_ITEM, { grid, cell, entity, slotIndex });
      return true;
    }
    if (type === InventoryInputHandler.INPUT_TYPE_GET_ITEM && entityId && gridKey) {
      world.setState(InventorySystem.STATE_DO_GET_ITEM, { entityId, gridKey, targetCell, slotIndex });
      return true;
    }
    return false;
  }
}
