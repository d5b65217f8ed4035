import { Signal } from '#core/collections/Signal';
import type { EcsWorld } from './EcsWorld';

/** Changes the entities of a world at each update. */
export abstract class EcsSystem {
  constructor(protected readonly world: EcsWorld) {}

  abstract process(dt: number): void;
}

/** Systems that run one after another. */
export class EcsSystemGroup {
  readonly onAddSystem = new Signal<[group: EcsSystemGroup, system: EcsSystem]>();
  readonly onRemoveSystem = new Signal<[group: EcsSystemGroup, system: EcsSystem]>();
  #systems: readonly EcsSystem[] = [];

  constructor(
    private readonly world: EcsWorld,
    systems: readonly ((world: EcsWorld) => EcsSystem)[] = [],
  ) {
    for (const create of systems) this.addSystem(create(world));
  }

  add<Args extends readonly unknown[]>(
    System: new (world: EcsWorld, ...args: Args) => EcsSystem,
    ...args: Args
  ): this {
    return this.addSystem(new System(this.world, ...args));
  }

  addSystem(system: EcsSystem): this {
    this.#systems = [...this.#systems, system];
    this.onAddSystem.trigger(this, system);
    return this;
  }

  remove(system: EcsSystem): this {
    this.#systems = this.#systems.filter((other) => other !== system);
    this.onRemoveSystem.trigger(this, system);
    return this;
  }

  process(dt = 0): void {
    for (const system of this.#systems) system.process(dt);
  }
}
