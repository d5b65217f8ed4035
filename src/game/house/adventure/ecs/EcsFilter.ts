import { handler } from '#core/collections/Signal';
import type { EcsEntity } from './EcsEntity';
import type { EcsWorld } from './EcsWorld';

export interface EcsRule {
  readonly id: string;
  readonly check: (entity: EcsEntity) => boolean;
}

/** Contains the entities that match a rule. It is updated whenever their components change. */
export class EcsFilter implements Iterable<EcsEntity> {
  readonly #entities = new Set<EcsEntity>();

  constructor(
    private readonly rule: EcsRule,
    world: EcsWorld,
  ) {
    for (const entity of world.entities) this.#test(entity);
    const testAgain = handler((_world: EcsWorld, entity: EcsEntity) => this.#test(entity));
    world.onAddComponent.on(testAgain);
    world.onRemoveComponent.on(testAgain);
    world.onRemoveEntity.on(handler((_world, entity) => this.#entities.delete(entity)));
    world.onReset.on(handler(() => this.#entities.clear()));
  }

  get id(): string {
    return this.rule.id;
  }

  get first(): EcsEntity | undefined {
    return this.#entities.values().next().value;
  }

  [Symbol.iterator](): Iterator<EcsEntity> {
    return this.#entities.values();
  }

  #test(entity: EcsEntity): void {
    if (this.rule.check(entity)) this.#entities.add(entity);
    else this.#entities.delete(entity);
  }
}

/** Creates one filter for each rule, by the rule's id. */
export class EcsFilterRegistry {
  readonly #filters = new Map<string, EcsFilter>();

  constructor(private readonly world: EcsWorld) {}

  get(rule: EcsRule): EcsFilter {
    const filter = this.#filters.get(rule.id) ?? new EcsFilter(rule, this.world);
    this.#filters.set(rule.id, filter);
    return filter;
  }
}
