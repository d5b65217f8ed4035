import { limit } from './limit';
import { random } from './random';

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
  /**
   * Whether this tab was the last one to claim the store. A page that has slept in the browser's memory must ask: in
   * Safari, it never gets the messages that were sent meanwhile.
   */
  isOwned(): Promise<boolean>;
}

type Store = Omit<KeyValueStore, 'claim' | 'isOwned'>;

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
    isOwned: async () => true,
  };
}

/**
 * IndexedDB writes several keys at once and without delay. A browser may write `localStorage` only after a minute, and
 * loses these changes if it is killed before.
 */
class DatabaseStore implements Store {
  static readonly #TEXTS = 'texts';

  readonly #database: IDBDatabase;
  readonly #onClose: () => void;

  /**
   * `onClose` is called when the browser has closed the database, as some do while the game is in the background. It may
   * be called several times.
   */
  static open(databases: IDBFactory, onClose: () => void): Promise<DatabaseStore> {
    return whileAwake((resolve, reject) => {
      const request = databases.open('storage', 1);
      request.onupgradeneeded = () => request.result.createObjectStore(DatabaseStore.#TEXTS);
      request.onsuccess = () => resolve(new DatabaseStore(request.result, onClose));
      request.onerror = () => reject(toError(request.error));
    });
  }

  private constructor(database: IDBDatabase, onClose: () => void) {
    this.#database = database;
    this.#onClose = onClose;
    database.onclose = onClose;
  }

  async get(key: string): Promise<string | null> {
    const text = await this.#read<unknown>((texts) => texts.get(key));
    return typeof text === 'string' ? text : null;
  }

  async keys(): Promise<string[]> {
    return (await this.#read((texts) => texts.getAllKeys())).map(String);
  }

  write(changes: ReadonlyMap<string, string | null>): Promise<void> {
    const transaction = this.#begin('readwrite');
    const texts = transaction.objectStore(DatabaseStore.#TEXTS);
    for (const [key, text] of changes)
      if (text === null) texts.delete(key);
      else texts.put(text, key);
    // Otherwise the transaction waits for the answers to its requests, and a page that is being closed never gets them.
    transaction.commit();
    return whileAwake((resolve, reject) => {
      transaction.oncomplete = () => resolve();
      // If the player leaves the page meanwhile, Safari refuses the texts, but completes the transaction.
      transaction.onerror = transaction.onabort = ({ target }) =>
        reject(toError((target as IDBRequest | IDBTransaction).error));
    });
  }

  #read<Value>(ask: (texts: IDBObjectStore) => IDBRequest<Value>): Promise<Value> {
    const transaction = this.#begin('readonly');
    const request = ask(transaction.objectStore(DatabaseStore.#TEXTS));
    // In Safari, a page that the player leaves would otherwise keep the texts from all other pages while it sleeps.
    transaction.commit();
    return whileAwake((resolve, reject) => {
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(toError(request.error));
    });
  }

  #begin(mode: IDBTransactionMode): IDBTransaction {
    try {
      return this.#database.transaction(DatabaseStore.#TEXTS, mode);
    } catch (error) {
      // Not every browser reports that it has closed the database.
      this.#onClose();
      throw error;
    }
  }
}

const toError = (reason: Error | null) => reason ?? new Error('The device has refused its storage');

/** Milliseconds in which a page that wakes hears how its requests have ended. */
const AWAKENING = 500;

/**
 * A promise that is rejected if the page has slept and still hears nothing. Firefox never tells such a page how its
 * requests have ended.
 */
function whileAwake<Value>(settle: ConstructorParameters<typeof Promise<Value>>[0]): Promise<Value> {
  const settled = new AbortController();
  return new Promise<Value>((resolve, reject) => {
    const wake = ({ persisted }: PageTransitionEvent) =>
      persisted && limit(() => reject(new Error('The page has slept meanwhile')), AWAKENING);
    window.addEventListener('pageshow', wake, { signal: settled.signal });
    settle(resolve, reject);
  }).finally(() => settled.abort());
}

let frame: HTMLIFrameElement | null = null;

/**
 * Safari may lose its databases while it is in the background. The page then cannot open them again until it is loaded
 * anew, but a new frame in it can.
 */
function databasesOfFrame(): IDBFactory {
  frame?.remove();
  frame = document.createElement('iframe');
  frame.hidden = true;
  document.body.append(frame);
  return frame.contentWindow!.indexedDB;
}

/** The key of the id of the page that was the last to claim the store. */
const OWNER_KEY = 'owner';

/** Opened at the first use, and again whenever the browser has closed it. */
function openDeviceStore(): KeyValueStore {
  const pageId = String(random());
  /** Whether the device has stored that this page owns it. A full device refuses that. */
  let isNamed = false;
  let opening: Promise<Store> | null = null;
  let hasOpened = false;
  let channel: BroadcastChannel | null = null;
  const connect = async (onClose: () => void): Promise<Store> => {
    try {
      const inFrame = () => DatabaseStore.open(databasesOfFrame(), onClose);
      const store = await DatabaseStore.open(indexedDB, onClose).catch(inFrame);
      hasOpened = true;
      return store;
    } catch (reason) {
      // Memory knows nothing of the player's progress.
      if (hasOpened) throw reason;
      console.warn(`This browser keeps no data, progress ends with the page: ${String(reason)}`);
      return memoryStore();
    }
  };
  const open = () => {
    if (opening) return opening;
    const forget = () => {
      // By now, the next one may be open.
      if (opening === current) opening = null;
    };
    const current = (opening = connect(forget));
    current.catch(forget);
    return current;
  };
  // The first reading after the database was closed fails, and opens it again. A write is not repeated here, since it could
  // come after a later one.
  const read = async <Value>(ask: (store: Store) => Promise<Value>): Promise<Value> => {
    try {
      return await ask(await open());
    } catch {
      return ask(await open());
    }
  };
  const get = (key: string) => read((store) => store.get(key));
  const write = async (texts: ReadonlyMap<string, string | null>) => (await open()).write(texts);
  return {
    get,
    keys: () => read((store) => store.keys()),
    write,
    claim(onLost) {
      // A second channel of this page would receive the message that is meant for other tabs.
      channel?.close();
      channel = new BroadcastChannel('storage');
      channel.onmessage = onLost;
      channel.postMessage(null);
      write(new Map([[OWNER_KEY, pageId]])).then(
        () => (isNamed = true),
        () => {},
      );
    },
    isOwned: async () => !isNamed || ((await get(OWNER_KEY)) ?? pageId) === pageId,
  };
}

export const deviceStore: KeyValueStore = typeof window === 'undefined' ? memoryStore() : openDeviceStore();
