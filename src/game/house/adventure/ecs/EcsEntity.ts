import type { EcsComponent, EcsComponentClass, InitArgs } from './EcsComponent';
import type { EcsWorld } from './EcsWorld';

/** Something in a world, known by its components. */
export class EcsEntity {
  /** By the key of their class. */
  readonly components = new Map<string, EcsComponent>();

  constructor(private readonly world: EcsWorld) {}

  add<T extends EcsComponent>(type: EcsComponentClass<T>, ...args: InitArgs<T>): this {
    this.world.addComponent(this, type, ...args);
    return this;
  }

  getOrAdd<T extends EcsComponent>(type: EcsComponentClass<T>, ...args: InitArgs<T>): T {
    return this.world.getComponentOrAdd(this, type, ...args);
  }

  get<T extends EcsComponent>(type: EcsComponentClass<T>): T | undefined {
    return this.world.getComponent(this, type);
  }

  has(type: EcsComponentClass): boolean {
    return this.components.has(type.type);
  }

  /** Takes a component, or the one of a class. */
  removeComponent(type: EcsComponentClass | EcsComponent): this {
    this.world.removeComponent(this, type);
    return this;
  }

  remove(): void {
    this.world.removeEntity(this);
  }

  /** Called when the entity is put back for reuse. */
  release(): void {
    this.components.clear();
  }
}
