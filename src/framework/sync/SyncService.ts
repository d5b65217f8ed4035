import { type Gateway, Service, type ServiceOptions, type ServiceRequest } from '#core/http/Service';
import type { Query } from '#core/url/URI';
import type { StorageAdapter } from '../storage/StorageAdapter';

export interface SyncServiceOptions extends ServiceOptions {
  /** After `settle`, if there is such a method, the device has the valid copy. */
  readonly gateway: Gateway & { settle?(): Promise<void> };
  /** Stores the copy on the device. Without an adapter there is no local copy. */
  readonly adapter?: StorageAdapter;
  /** Added to every read request. */
  readonly query?: Query;
  /** Whether the backend takes part. */
  readonly enableSync?: boolean;
}

declare module '#core/di/Services' {
  interface Services {
    SyncServiceSettings: { enableSync: boolean };
    /** The player's items. */
    UserSyncService: SyncService;
  }
  interface DerivableOptions {
    SyncServiceSettings: SyncServiceOptions;
  }
}

/** Data that are stored both on the backend and on the device. The backend decides which copy is valid. */
export class SyncService extends Service {
  protected readonly enableSync: boolean;
  readonly #gateway: SyncServiceOptions['gateway'];
  readonly #adapter: StorageAdapter | null;
  readonly #query: Query;

  constructor({ adapter, query = {}, enableSync = true, ...options }: SyncServiceOptions) {
    super(options);
    this.enableSync = enableSync;
    this.#gateway = options.gateway;
    this.#adapter = adapter ?? null;
    this.#query = query;
  }

  /** Synchronises both copies at the start of the program, and returns the valid one. */
  async syncData(): Promise<unknown> {
    if (!this.enableSync) return this.getLocal();
    if (this.#gateway.settle) {
      await this.#gateway.settle().catch((reason: unknown) => console.warn(String(reason)));
      return this.getLocal();
    }
    try {
      const offer = (await this.#adapter?.getSyncData()) ?? {};
      return await this.#keep(await this.gateway.put(this.getPath({ query: this.#query }), offer));
    } catch {
      return this.get().catch((cause: unknown) => {
        throw new Error("Application can't fetch meta data", { cause });
      });
    }
  }

  /** Returns the backend's copy, or the local one if the backend cannot be reached. */
  override async get(): Promise<unknown> {
    if (!this.enableSync) return this.getLocal();
    return super.get({ query: this.#query }).catch(() => this.getLocal());
  }

  /** The device's copy. */
  async getLocal(): Promise<unknown> {
    return (await this.#adapter?.getData()) ?? null;
  }

  /** Saves only on the device. */
  override save(data: unknown): Promise<unknown> {
    return this.#keep(data);
  }

  override async create(body: unknown, request?: ServiceRequest): Promise<unknown> {
    return this.enableSync ? super.create(body, request) : null;
  }

  override async patch(body: unknown, request?: ServiceRequest): Promise<unknown> {
    return this.enableSync ? super.patch(body, request) : null;
  }

  override async reset(): Promise<unknown> {
    return this.enableSync ? super.reset() : null;
  }

  async #keep(data: unknown): Promise<unknown> {
    if (data) await this.#adapter?.setData(data);
    return data;
  }
}
