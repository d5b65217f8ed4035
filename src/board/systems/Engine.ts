import { EventObject } from '#core/events/EventObject';
import type { System } from './System';

export type SystemClass<T extends System = System> = abstract new (...args: never) => T;

/** Holds the systems of a game. There is one of each class. */
export class Engine extends EventObject {
  readonly #systems = new Map<unknown, System>();

  /** Throws when the game has no system of the class. */
  getSystem<T extends System>(type: SystemClass<T>): T {
    const system = this.#systems.get(type);
    if (system instanceof type) return system;
    throw new Error(`Not found system: ${type.name}`);
  }

  addSystem(system: System): void {
    this.#systems.set(system.constructor, system);
  }
}
