import { type KeyValueStore, memoryStore } from '#system/storage';

/** What stays on a phone when the game that runs there is killed. */
export class Device {
  readonly #store = memoryStore();
  /** Refuses whatever it is asked to store. */
  isFull = false;

  /** The store as one run of the game sees it, until `kill`. That may let one more write through. */
  open() {
    let writes = Infinity;
    const store: KeyValueStore = {
      get: (key) => this.#store.get(key),
      keys: () => this.#store.keys(),
      write: async (texts) => {
        if (writes-- <= 0) return new Promise<never>(() => {});
        if (this.isFull) throw new Error('No room');
        await this.#store.write(texts);
      },
      claim: () => {},
    };
    return { store, kill: (more: number) => void (writes = more) };
  }
}
