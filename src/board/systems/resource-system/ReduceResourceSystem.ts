import type { ReduceResourceOnEmitComponent } from '../../components/ResourceComponents';
import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { EmitTrigger } from '../emit-system/EmitData';
import { EmitSystem } from '../emit-system/EmitSystem';
import type { ResourceAdapter } from '../ResourceAdapter';
import { PipelineProcessSystem } from '../System';

export interface ReduceRequest {
  resource: ReduceResourceOnEmitComponent;
  /** The entity that causes the costs, and its cell. */
  entity: Entity;
  cell: Cell;
}

export interface ReduceResourceSystemOptions {
  world: World;
  resourceAdapter: ResourceAdapter;
}

/** Collects costs from the player. The subclasses decide what costs something. */
export abstract class ReduceResourceSystem extends PipelineProcessSystem {
  static readonly STATE_REDUCE_RESOURCE = pushedState<ReduceRequest>(
    Symbol('ReduceResourceSystem.STATE_REDUCE_RESOURCE'),
  );

  readonly #resourceAdapter: ResourceAdapter;

  constructor({ world, resourceAdapter }: ReduceResourceSystemOptions) {
    super({ world });
    this.#resourceAdapter = resourceAdapter;
  }

  override process(): boolean {
    const requests = this.getRequests();
    for (const request of requests) {
      // Set before paying: the payload for analytics names the entity of the last record.
      this.world.pushState(ReduceResourceSystem.STATE_REDUCE_RESOURCE, request);
      this.#resourceAdapter.substract(request.resource.type, request.resource.amount);
    }
    return requests.length > 0;
  }

  protected abstract getRequests(): readonly ReduceRequest[];
}

export interface OnEmitReduceResourceSystemOptions extends ReduceResourceSystemOptions {
  /** Emits with these triggers are free. */
  excludedTriggers?: readonly EmitTrigger[];
}

export class OnEmitReduceResourceSystem extends ReduceResourceSystem {
  readonly #excludedTriggers: readonly EmitTrigger[];

  constructor({ excludedTriggers = [], ...options }: OnEmitReduceResourceSystemOptions) {
    super(options);
    this.#excludedTriggers = excludedTriggers;
  }

  protected override getRequests(): readonly ReduceRequest[] {
    return this.world
      .pushed(EmitSystem.STATE_EMIT)
      .flatMap(({ trigger, emitterCell: cell, emitterEntity: entity }) => {
        const resource = entity.getEnabledComponent('reduceResourceOnEmit');
        return resource && !this.#excludedTriggers.includes(trigger) ? [{ resource, entity, cell }] : [];
      });
  }
}
