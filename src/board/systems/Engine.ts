import { EventObject } from '#core/events/EventObject';
import type { System } from './System';

export type SystemClass<T extends System = System> = abstract new (...args: never) => T;

/** Holds the systems of a game, by their class or by a key of their own. */
export class Engine extends EventObject {
  readonly #systems = new Map<unknown, System>();

  getSystem<T extends System>(type: SystemClass<T>, key: unknown = type): T | null {
    const system = this.#systems.get(key);
    return system instanceof type ? system : null;
  }

  /** Throws when the game has no system of the class. */
  needSystem<T extends System>(type: SystemClass<T>): T {
    const system = this.getSystem(type);
    if (system) return system;
    throw new Error(`Not found system: ${type.name}`);
  }

  /** A second system of a class needs a key. */
  addSystem(system: System, key: unknown = system.constructor): void {
    this.#systems.set(key, system);
  }
}
