import { classOf, type EcsComponent, type EcsComponentType, type InitArgs } from './EcsComponent';
import type { EcsWorld } from './EcsWorld';

/** An object in a world, which consists of its components. */
export class EcsEntity {
  /** The components, by the key of their class. */
  readonly components = new Map<string, EcsComponent>();

  constructor(private readonly world: EcsWorld) {}

  add<T extends EcsComponent>(type: EcsComponentType<T>, ...args: InitArgs<T>): this {
    this.world.addComponent(this, type, ...args);
    return this;
  }

  getOrAdd<T extends EcsComponent>(type: EcsComponentType<T>, ...args: InitArgs<T>): T {
    return this.world.getComponentOrAdd(this, type, ...args);
  }

  get<T extends EcsComponent>(type: EcsComponentType<T>): T | undefined {
    return this.world.getComponent(this, type);
  }

  has(type: EcsComponentType): boolean {
    return this.components.has(classOf(type).type);
  }

  removeComponent(type: EcsComponentType): this {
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
