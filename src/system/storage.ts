/** Texts by key, kept by the device. */
export interface KeyValueStore {
  /** `null` if there is none. Returns what an earlier `write` stores, even while that is not finished. */
  get(key: string): Promise<string | null>;
  keys(): Promise<string[]>;
  /**
   * Stores all of these texts or none of them, even if the program ends in between; `null` removes a key. Rejects if
   * the device refuses, for example because it is full.
   */
  write(texts: ReadonlyMap<string, string | null>): Promise<void>;
  /**
   * Tells other tabs with the game that this one uses the store now. `onLost` is called when another tab does the same.
   */
  claim(onLost: () => void): void;
}

/** A store that is lost when the program ends. */
export function memoryStore(texts?: Iterable<readonly [key: string, text: string]>): KeyValueStore {
  const stored = new Map(texts);
  let owner: (() => void) | null = null;
  return {
    get: async (key) => stored.get(key) ?? null,
    keys: async () => [...stored.keys()],
    async write(texts) {
      for (const [key, text] of texts)
        if (text === null) stored.delete(key);
        else stored.set(key, text);
    },
    claim(onLost) {
      const last = owner;
      owner = onLost;
      if (last !== onLost) last?.();
    },
  };
}

/**
 * IndexedDB writes several keys at once and without delay. A browser may write `localStorage` only after a minute, and
 * loses these changes if it is killed before.
 */
class DatabaseStore implements Omit<KeyValueStore, 'claim'> {
  static readonly #TEXTS = 'texts';

  readonly #database: IDBDatabase;

  /** `onClose` is called when the browser closes the database, as some do while the game is in the background. */
  static open(onClose: () => void): Promise<DatabaseStore> {
    return new Promise((resolve, reject) => {
      const request = indexedDB.open('storage', 1);
      request.onupgradeneeded = () => request.result.createObjectStore(DatabaseStore.#TEXTS);
      request.onsuccess = () => {
        request.result.onclose = onClose;
        resolve(new DatabaseStore(request.result));
      };
      request.onerror = () => reject(toError(request.error));
    });
  }

  private constructor(database: IDBDatabase) {
    this.#database = database;
  }

  async get(key: string): Promise<string | null> {
    const text = await this.#read<unknown>((texts) => texts.get(key));
    return typeof text === 'string' ? text : null;
  }

  async keys(): Promise<string[]> {
    return (await this.#read((texts) => texts.getAllKeys())).map(String);
  }

  write(changes: ReadonlyMap<string, string | null>): Promise<void> {
    const transaction = this.#database.transaction(DatabaseStore.#TEXTS, 'readwrite');
    const texts = transaction.objectStore(DatabaseStore.#TEXTS);
    for (const [key, text] of changes)
      if (text === null) texts.delete(key);
      else texts.put(text, key);
    // Otherwise the transaction waits for the answers to its requests, and a page that is being closed never gets them.
    transaction.commit();
    return new Promise((resolve, reject) => {
      transaction.oncomplete = () => resolve();
      transaction.onabort = () => reject(toError(transaction.error));
    });
  }

  #read<Value>(ask: (texts: IDBObjectStore) => IDBRequest<Value>): Promise<Value> {
    const request = ask(this.#database.transaction(DatabaseStore.#TEXTS).objectStore(DatabaseStore.#TEXTS));
    return new Promise((resolve, reject) => {
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(toError(request.error));
    });
  }
}

const toError = (reason: Error | null) => reason ?? new Error('The device has refused its storage');

/** Opened at the first use, and again whenever the browser has closed it. */
function openDeviceStore(): KeyValueStore {
  let opening: Promise<Omit<KeyValueStore, 'claim'>> | null = null;
  let channel: BroadcastChannel | null = null;
  const open = () =>
    (opening ??= DatabaseStore.open(() => (opening = null)).catch((reason: unknown) => {
      console.warn(`This browser keeps no data, progress ends with the page: ${String(reason)}`);
      return memoryStore();
    }));
  return {
    get: async (key) => (await open()).get(key),
    keys: async () => (await open()).keys(),
    write: async (texts) => (await open()).write(texts),
    claim(onLost) {
      // A second channel of this page would receive the message that is meant for other tabs.
      channel?.close();
      channel = new BroadcastChannel('storage');
      channel.onmessage = onLost;
      channel.postMessage(null);
    },
  };
}

export const deviceStore: KeyValueStore = typeof window === 'undefined' ? memoryStore() : openDeviceStore();
