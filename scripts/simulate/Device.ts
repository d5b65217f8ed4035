import { type KeyValueStore, memoryStore } from '#system/storage';

/** The data that remain on a phone when the game is killed. */
export class Device {
  readonly #store = memoryStore();
  /** Whether the device refuses to store anything. */
  isFull = false;

  /**
   * Returns the storage for one run of the game. After `kill`, it ignores writes, but can still accept a given number
   * of them.
   */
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
      isOwned: async () => true,
    };
    return { store, kill: (more: number) => void (writes = more) };
  }
}
