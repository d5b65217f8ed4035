import { Pool } from '#core/collections/Pool';
import type { EcsComponent, EcsComponentClass, InitArgs } from './EcsComponent';

/** Creates the components of a world. */
export class EcsComponentCreator {
  get<T extends EcsComponent>(type: EcsComponentClass<T>, ...args: InitArgs<T>): T {
    const component = new type();
    component.init(...args);
    return component;
  }

  /** Receives components that were removed. */
  push(_component: EcsComponent): void {}
}

/** Keeps removed components for reuse. At the first use of a class, it creates a hundred of them. */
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
