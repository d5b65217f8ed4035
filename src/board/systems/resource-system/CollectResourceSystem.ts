import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import { TapSystem } from '../../input/TapSystem';
import { DestroySystem } from '../DestroySystem';
import type { ResourceAdapter } from '../ResourceAdapter';
import { PipelineProcessSystem } from '../System';

export interface CollectRequest {
  cell: Cell;
  entity: Entity;
}

/** Removes entities and adds their resources to the player's. The subclasses decide which. */
export abstract class CollectResourceSystem extends PipelineProcessSystem {
  static readonly STATE_COLLECT_RESOURCE = pushedState<CollectRequest>(
    Symbol('CollectResourceSystem.STATE_COLLECT_RESOURCE'),
  );

  readonly #resourceAdapter: ResourceAdapter;

  constructor({ world, resourceAdapter }: { world: World; resourceAdapter: ResourceAdapter }) {
    super({ world });
    this.#resourceAdapter = resourceAdapter;
  }

  override process(): boolean {
    for (const { cell, entity } of this.getRequests()) {
      const resource = entity.getEnabledComponent('resource');
      if (!resource) continue;
      cell.setEntity(null, entity.layer);
      this.#resourceAdapter.add(resource.type, resource.amount);
      this.world.pushState(CollectResourceSystem.STATE_COLLECT_RESOURCE, { cell, entity });
      this.world.pushState(DestroySystem.STATE_DESTROY, { cell, entity });
    }
    return this.world.hasState([CollectResourceSystem.STATE_COLLECT_RESOURCE]);
  }

  protected abstract getRequests(): readonly CollectRequest[];
}

export class OnTapCollectResourceSystem extends CollectResourceSystem {
  protected override getRequests(): readonly CollectRequest[] {
    const tap = this.world.getState(TapSystem.STATE_TAP)?.data;
    return tap?.entity.hasEnabledComponent('collectResourceOnTap') ? [tap] : [];
  }
}
