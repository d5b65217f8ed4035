import { Service, type Gateway, type ServiceOptions, type ServiceRequest } from '#core/http/Service';
import type { Query } from '#core/url/URI';
import type { StorageAdapter } from '../storage/StorageAdapter';

export interface SyncServiceOptions extends ServiceOptions {
  /** One that settles has the device hold the right copy from then on. */
  readonly gateway: Gateway & { settle?(): Promise<void> };
  /** Keeps the copy on the device; without one there is none. */
  readonly adapter?: StorageAdapter;
  /** Goes with every reading of the resource. */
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
}

/** Something that both the backend and the device hold. Which copy is right, the backend says. */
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

  /** Brings both copies together, when the program starts, and answers what to go on with. */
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

  /** The backend's copy, or that of the device when it cannot be had. */
  override async get(): Promise<unknown> {
    if (!this.enableSync) return this.getLocal();
    return super.get({ query: this.#query }).catch(() => this.getLocal());
  }

  /** The device's copy. */
  async getLocal(): Promise<unknown> {
    return (await this.#adapter?.getData()) ?? null;
  }

  /** On the device alone. */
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
