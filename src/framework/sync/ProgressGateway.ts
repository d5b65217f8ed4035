import { isRecord, type PlainRecord } from '#core/data/records';
import type { Gateway } from '#core/http/Service';
import { later } from '#core/time/later';
import { system } from '#system/system';
import type { AnswerCheck, ServiceGateway } from '../gateway/ServiceGateway';
import { inBackground } from '../inBackground';
import { Autosave } from '../storage/Autosave';
import { jsonText } from '../storage/jsonText';
import type { LocalStorage } from '../storage/LocalStorage';

/** Keys on the device that the backend stores, too. A key with a `$` only tells when another one was written. */
const PROGRESS_KEY = /^(user|meta)\.[^$]+$/;
const MODULE_KEY = /^meta\.common\.([^$].*)$/;
const VERSION_KEY = 'version';

/**
 * The shortest time between two requests, in milliseconds. The device is written more often, so its copy may be newer.
 */
const PERIOD = 10_000;

/** Versions are compared by session first, then by write. Clocks are not used, since they can be wrong. */
type Version = readonly [session: number, write: number];

interface Change {
  readonly method: 'post' | 'put' | 'patch';
  readonly path: string;
  readonly body: unknown;
}

export interface ProgressGatewayOptions {
  readonly gateway: ServiceGateway;
  readonly autosave: Autosave;
  readonly storage: LocalStorage;
  /** Whether a module of the meta game can read its stored value. */
  readonly canRead?: (module: string, saved: unknown) => boolean;
}

declare module '#core/di/Services' {
  interface Services {
    ProgressGateway: ProgressGateway;
  }
}

/**
 * The gateway for the player's progress. It keeps items, settings and modules on the backend consistent: changes are
 * collected for some seconds, or until the page is hidden. With the next write of the device they are sent as one request,
 * which the backend applies as a whole and only once.
 */
export class ProgressGateway implements Gateway {
  readonly #options: ProgressGatewayOptions;
  /** The session for which device and backend have been synchronised. */
  #settled: { readonly session: number; readonly promise: Promise<void> } | null = null;
  /** The session in which the two copies are equal. In a later session, another player may have signed in. */
  #agreedSession: number | null = null;
  #changes: Change[] = [];
  /** The latest request. When it is answered, all earlier ones have been answered, too. */
  #sent: Promise<unknown> = Promise.resolve();
  #writes = 0;
  /** What the latest request waits for before it is sent. */
  #ready: Promise<unknown> = Promise.resolve();
  /** Set until the next request may be sent. */
  #cancelRest: (() => void) | null = null;
  #isHidden = false;

  constructor(options: ProgressGatewayOptions) {
    this.#options = options;
    options.autosave.on(Autosave.EVENT_SAVE, this.#stamp, this);
    options.autosave.on(Autosave.EVENT_WRITE, this.#send, this);
    // The device is written right after this.
    system.on('hide', () => {
      this.#isHidden = true;
      this.#endRest();
    });
    system.on('show', () => (this.#isHidden = false));
  }

  /** Synchronises device and backend. Afterwards the device has the valid copy. */
  settle(): Promise<void> {
    const { session } = this.#options.gateway;
    if (this.#settled?.session !== session) {
      this.#agreedSession = null;
      this.#settled = { session, promise: this.#settle(session) };
    }
    return this.#settled.promise;
  }

  get(path: string): Promise<unknown> {
    return this.#options.gateway.get(path);
  }

  /** Changes are sent later, so there is no answer. */
  async post(path: string, body: unknown = {}): Promise<void> {
    this.#hold({ method: 'post', path, body });
  }

  async put(path: string, body: unknown = {}): Promise<void> {
    this.#changes = this.#changes.filter((change) => change.method !== 'put' || change.path !== path);
    this.#hold({ method: 'put', path, body });
  }

  async patch(path: string, body: unknown = {}): Promise<void> {
    this.#hold({ method: 'patch', path, body });
  }

  /** Sends what waits. Resolves when the backend has everything up to now, and rejects if nothing can be sent. */
  async flush(): Promise<void> {
    this.#endRest();
    void this.#options.autosave.save();
    if (this.#changes.length > 0) throw new Error('The progress cannot be sent to the backend');
    await this.#sent;
  }

  get #isSettled(): boolean {
    return this.#agreedSession === this.#options.gateway.session;
  }

  get #version(): Version {
    return [this.#options.gateway.session, this.#writes];
  }

  async #settle(session: number): Promise<void> {
    const { gateway, storage } = this.#options;
    // The copy that is sent contains them already.
    this.#changes = [];
    const keys = (await storage.getKeys()).filter((key) => PROGRESS_KEY.test(key));
    const values = await Promise.all(keys.map(async (key) => [key, await storage.getItem(key)] as const));
    const readable = values.filter(([key, value]) => this.#canRead(key, value));
    const progress: PlainRecord = Object.fromEntries(readable);
    // If a part of the local copy is damaged, that of the backend is used. Without a version, the rest of the local copy
    // is the valid one only if the backend does not know the player any more.
    const isWhole = 'user.items' in progress && readable.length === keys.length;
    const version = isWhole ? await storage.getItem(VERSION_KEY) : null;
    const answer = await gateway.put('/progress', { version, progress }, hasField('progress'));
    if (isRecord(answer) && isRecord(answer.progress)) this.#replace(keys, answer.progress);
    else if (!isWhole) this.#replace(keys, progress);
    this.#agreedSession = session;
    this.#options.autosave.schedule();
  }

  #canRead(key: string, saved: unknown): boolean {
    const { storage, canRead } = this.#options;
    const [, module] = MODULE_KEY.exec(key) ?? [];
    if (storage.isDamaged(key)) return false;
    if (key === 'user.items') return Array.isArray(saved);
    if (key === 'user.settings') return isRecord(saved);
    return module === undefined || (canRead?.(module, saved) ?? true);
  }

  /** Synchronous, so that all values are in the same write. */
  #replace(keys: readonly string[], progress: PlainRecord): void {
    const { storage } = this.#options;
    for (const key of keys) void storage.removeItem(key);
    for (const [key, value] of Object.entries(progress)) void storage.setItem(key, value);
  }

  #hold(change: Change): void {
    this.#changes.push(change);
    this.#options.autosave.schedule();
  }

  #stamp(): void {
    if (!this.#isSettled) return;
    this.#writes++;
    void this.#options.storage.setItem(VERSION_KEY, this.#version);
  }

  #send(written: Promise<unknown>): void {
    if (!this.#isSettled || this.#cancelRest || this.#changes.length === 0) return;
    // Copied, since the request may wait in the gateway's queue while the values change.
    const changes = this.#changes.flatMap((change) => {
      const text = jsonText(change, change.path);
      return text === undefined ? [] : [JSON.parse(text) as unknown];
    });
    const body = { version: this.#version, changes };
    this.#changes = [];
    this.#cancelRest = later(() => this.#endRest(), PERIOD);
    // A page that is being closed cannot wait for this write to end. An earlier request that still waits must be sent
    // first, since the backend refuses changes that are older than its own copy.
    if (!this.#isHidden) this.#ready = written;
    this.#sent = this.#ready.then(() => this.#options.gateway.post('/changes', body, hasField('version')));
    inBackground(this.#sent);
  }

  #endRest(): void {
    this.#cancelRest?.();
    this.#cancelRest = null;
    if (this.#changes.length > 0) this.#options.autosave.schedule();
  }
}

const hasField =
  (name: string): AnswerCheck =>
  (answer) =>
    isRecord(answer) && name in answer;
