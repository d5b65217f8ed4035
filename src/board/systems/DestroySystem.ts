import type { Entity } from '../entities/Entity';
import type { Spot } from '../entities/Spot';
import { pushedState } from '../entities/State';
import { RemoveSystem } from './RemoveSystem';
import { PipelineProcessSystem } from './System';

export interface DestroyedEntity extends Partial<Spot> {
  entity: Entity;
}

/**
 * Destroys the views of entities that have left the board, when their animations are over. `STATE_DESTROY` holds
 * the entities that were merged, sold, collected, handed in or put into the inventory.
 */
export class DestroySystem extends PipelineProcessSystem {
  static readonly STATE_DESTROY = pushedState<DestroyedEntity>(Symbol('DestroySystem.STATE_DESTROY'));

  override process(): boolean {
    for (const { entity } of this.world.pushed(RemoveSystem.STATE)) void this.#destroyView(entity);
    for (const { entity } of this.world.pushed(DestroySystem.STATE_DESTROY)) void this.#destroyView(entity);
    return false;
  }

  async #destroyView(entity: Entity): Promise<void> {
    const render = entity.getEnabledComponent('render');
    const node = render?.node;
    if (!node) return;
    await entity.getEnabledComponent('animation')?.settled;
    // Another call has destroyed it, or the entity is back on the board with a new view.
    if (render.node !== node) return;
    node.destroy();
    render.node = null;
  }
}
