import { EventEmitter } from '#core/events/EventEmitter';
import { later } from '#core/time/later';
import { deviceStore, type KeyValueStore } from '#system/storage';
import { system } from '#system/system';
import { jsonText } from './jsonText';

/** Milliseconds between the first change and the write. Further changes do not postpone it. */
const DELAY = 1000;

export interface AutosaveOptions {
  readonly store?: KeyValueStore;
  /**
   * Called when the game has been opened elsewhere, for example in another tab. From then on, nothing is
   * stored here.
   */
  readonly onLost?: () => void;
}

declare module '#core/di/Services' {
  interface Services {
    Autosave: Autosave;
  }
}

/**
 * Collects changes for a moment and stores them in one write, so that the stored progress is consistent even
 * if the game is killed.
 */
export class Autosave extends EventEmitter {
  /** Announced before every write. Listeners can `set` values that change without an event of their own. */
  static readonly EVENT_SAVE = 'save';
  /** Announced with the promise of the write. */
  static readonly EVENT_WRITE = 'write';

  readonly #store: KeyValueStore;
  readonly #onLost: () => void;
  readonly #stopListening: () => void;
  /** Values that are not stored yet. `undefined` removes the key. */
  #values = new Map<string, unknown>();
  /** The latest write of each key. */
  readonly #writes = new Map<string, ReadonlyMap<string, unknown>>();
  /** Writes that have not ended. */
  readonly #underWay = new Set<Promise<boolean>>();
  #cancel: (() => void) | null = null;
  #isLost = false;
  /** Set while a page that is shown again asks whether the store is still its own. Until then, nothing is written. */
  #check: Promise<boolean> | null = null;
  #hasFailed = false;

  constructor({ store = deviceStore, onLost = () => {} }: AutosaveOptions = {}) {
    super();
    this.#store = store;
    this.#onLost = onLost;
    // Delayed, so that other listeners of "hide" can set values first.
    const stopSaving = system.on('hide', () => queueMicrotask(() => void this.save()));
    const stopChecking = system.on('show', () => void this.#checkStore());
    this.#stopListening = () => [stopSaving, stopChecking].forEach((stop) => stop());
  }

  /** The JSON text of a value, `null` when there is none. */
  async get(key: string): Promise<string | null> {
    const text = this.#values.has(key) ? toText(key, this.#values.get(key)) : undefined;
    return text === undefined ? this.#store.get(key) : text;
  }

  async keys(): Promise<string[]> {
    const keys = new Set(await this.#store.keys());
    for (const [key, value] of this.#values)
      if (value === undefined) keys.delete(key);
      else keys.add(key);
    return [...keys];
  }

  /** Stores a value with the next write. Until then it can still be changed. `undefined` removes the key. */
  set(key: string, value: unknown): void {
    this.#values.set(key, value);
    this.schedule();
  }

  /** Schedules a write without a value, for listeners of `EVENT_SAVE`. */
  schedule(): void {
    if (!this.#isLost) this.#cancel ??= later(() => void this.save(), DELAY);
  }

  /** Writes at once. Resolves with whether the device has everything up to now. */
  async save(): Promise<boolean> {
    if (this.#isLost) return false;
    this.announce(Autosave.EVENT_SAVE);
    this.#cancel?.();
    this.#cancel = null;
    const written = this.#write();
    this.#underWay.add(written);
    void written.then(() => this.#underWay.delete(written));
    this.announce(Autosave.EVENT_WRITE, written);
    // An earlier write may not have ended yet.
    const areDone = await Promise.all(this.#underWay);
    return areDone.every(Boolean) && !this.#isLost;
  }

  /** Takes over the store from other instances of the game. They get `onLost`. */
  claim(): void {
    this.#store.claim(this.#lose);
  }

  /** Resolves with whether the device has taken the values. */
  async #write(): Promise<boolean> {
    if (this.#check) {
      // The values stay for the next write.
      this.schedule();
      return false;
    }
    const values = this.#values;
    this.#values = new Map();
    for (const key of values.keys()) this.#writes.set(key, values);
    try {
      const texts = new Map<string, string | null>();
      for (const [key, value] of values) {
        const text = toText(key, value);
        if (text !== undefined) texts.set(key, text);
      }
      if (texts.size > 0) await this.#store.write(texts);
      this.#hasFailed = false;
      return true;
    } catch (reason) {
      if (!this.#hasFailed) console.warn(`The device does not store the progress: ${String(reason)}`);
      this.#hasFailed = true;
      // Values that the device has refused are written again, unless a later write has replaced them. This must not
      // wait for the next change, since the player may make none.
      const latest = [...values].filter(([key]) => this.#writes.get(key) === values);
      this.#values = new Map([...latest, ...this.#values]);
      this.schedule();
      return false;
    }
  }

  async #checkStore(): Promise<void> {
    const check = (this.#check = this.#store.isOwned().catch(() => true));
    if (!(await check)) this.#lose();
    if (this.#check === check) this.#check = null;
  }

  readonly #lose = (): void => {
    if (this.#isLost) return;
    this.#isLost = true;
    this.#cancel?.();
    this.#stopListening();
    this.#onLost();
  };
}

/** `null` removes the key, `undefined` leaves it as it is. */
const toText = (key: string, value: unknown): string | null | undefined =>
  value === undefined ? null : jsonText(value, key);
