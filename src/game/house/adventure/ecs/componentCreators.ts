import { Pool } from '#core/collections/Pool';
import type { EcsComponent, EcsComponentClass, InitArgs } from './EcsComponent';

/** Makes the components of a world. */
export class EcsComponentCreator {
  get<T extends EcsComponent>(type: EcsComponentClass<T>, ...args: InitArgs<T>): T {
    const component = new type();
    component.init(...args);
    return component;
  }

  /** Takes back a component that has been removed. */
  push(_component: EcsComponent): void {}
}

/** Keeps components for reuse, a hundred of a class from its first use on. */
export class EcsComponentPool extends EcsComponentCreator {
  readonly #pools = new Map<string, Pool<EcsComponent>>();

  override get<T extends EcsComponent>(type: EcsComponentClass<T>, ...args: InitArgs<T>): T {
    let pool = this.#pools.get(type.type);
    if (!pool) {
      pool = new Pool<EcsComponent>({ get: () => new type() });
      this.#pools.set(type.type, pool);
    }
    return pool.get(...args) as T;
  }

  override push(component: EcsComponent): void {
    this.#pools.get(component.Type)?.push(component);
  }
}
