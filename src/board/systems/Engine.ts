import { EventObject } from '#core/events/EventObject';
import { System } from './System';

export type SystemKey = string | symbol;

/** The systems of a game by key. */
export class Engine extends EventObject {
  readonly #systems = new Map<SystemKey, System>();

  getSystem<T extends System = System>(key: SystemKey): T | null {
    return (this.#systems.get(key) as T | undefined) ?? null;
  }

  addSystem(key: SystemKey, system: System): void {
    if (system instanceof System) this.#systems.set(key, system);
    else console.warn(`Can't add system: ${String(key)}`);
  }
}
