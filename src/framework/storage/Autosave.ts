import { EventEmitter } from '#core/events/EventEmitter';
import { later } from '#core/time/later';
import { deviceStore, type KeyValueStore } from '#system/storage';
import { system } from '#system/system';

/** Milliseconds from the first change to its write, however many more come in between. */
const DELAY = 1000;

export interface AutosaveOptions {
  readonly store?: KeyValueStore;
  /** The game has been opened once more, in another tab say. Nothing is stored here from then on. */
  readonly onLost?: () => void;
}

declare module '#core/di/Services' {
  interface Services {
    Autosave: Autosave;
  }
}

/**
 * The common write. What changes waits for a moment, or until the player leaves, and is then stored all at once: a
 * game that is killed comes back as it was at one moment.
 */
export class Autosave extends EventEmitter {
  /** Comes before every write: the time to `set` what has changed without a word. */
  static readonly EVENT_SAVE = 'save';
  /** With a promise that holds while the device writes. */
  static readonly EVENT_WRITE = 'write';

  readonly #store: KeyValueStore;
  readonly #onLost: () => void;
  readonly #stopListening: () => void;
  /** Not stored yet; `undefined` removes the key. */
  #values = new Map<string, unknown>();
  /** By key, the last write that it was in. */
  readonly #writes = new Map<string, ReadonlyMap<string, unknown>>();
  #cancel: (() => void) | null = null;
  #isLost = false;
  #hasFailed = false;

  constructor({ store = deviceStore, onLost = () => {} }: AutosaveOptions = {}) {
    super();
    this.#store = store;
    this.#onLost = onLost;
    // Others that hear of the leaving may have something to set.
    this.#stopListening = system.on('hide', () => queueMicrotask(() => void this.save()));
  }

  /** The JSON text of a value, `null` when there is none. */
  async get(key: string): Promise<string | null> {
    return this.#values.has(key) ? toText(this.#values.get(key)) : this.#store.get(key);
  }

  async keys(): Promise<string[]> {
    const keys = new Set(await this.#store.keys());
    for (const [key, value] of this.#values)
      if (value === undefined) keys.delete(key);
      else keys.add(key);
    return [...keys];
  }

  /** The value is read when it is written, so that it takes in what changes until then; `undefined` removes the key. */
  set(key: string, value: unknown): void {
    this.#values.set(key, value);
    this.schedule();
  }

  /** Has a write come soon, for listeners of its events. */
  schedule(): void {
    if (!this.#isLost) this.#cancel ??= later(() => void this.save(), DELAY);
  }

  /** Writes at once; the promise holds until that is done. */
  async save(): Promise<void> {
    if (this.#isLost) return;
    this.announce(Autosave.EVENT_SAVE);
    this.#cancel?.();
    this.#cancel = null;
    const written = this.#write();
    this.announce(Autosave.EVENT_WRITE, written);
    await written;
  }

  /** Makes this program the one that stores, until another one says the same. */
  claim(): void {
    this.#store.claim(this.#lose);
  }

  async #write(): Promise<void> {
    const values = this.#values;
    this.#values = new Map();
    for (const key of values.keys()) this.#writes.set(key, values);
    try {
      if (values.size > 0)
        await this.#store.write(new Map([...values].map(([key, value]) => [key, toText(value)])));
      this.#hasFailed = false;
    } catch (reason) {
      if (!this.#hasFailed) console.warn(`The device does not store the progress: ${String(reason)}`);
      this.#hasFailed = true;
      // They go with the next write, unless a later one has taken newer ones along. A player who changes nothing
      // meanwhile must not lose them either.
      const latest = [...values].filter(([key]) => this.#writes.get(key) === values);
      this.#values = new Map([...latest, ...this.#values]);
      this.schedule();
    }
  }

  readonly #lose = (): void => {
    this.#isLost = true;
    this.#cancel?.();
    this.#stopListening();
    this.#onLost();
  };
}

const toText = (value: unknown): string | null => (value === undefined ? null : JSON.stringify(value));
