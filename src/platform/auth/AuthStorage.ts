import { deviceStore, type KeyValueStore } from '#system/storage';

/** Stores by which providers the player is signed in. */
export interface AuthStorage {
  getAuthorizedProviders(): Promise<readonly string[]>;
  addAuthorizedProvider(type: string): Promise<void>;
  removeAuthorizedProvider(type: string): Promise<void>;
}

/** Forgets the providers when the program ends. */
export class MemoryAuthStorage implements AuthStorage {
  readonly #types = new Set<string>();

  async getAuthorizedProviders(): Promise<readonly string[]> {
    return [...this.#types];
  }

  async addAuthorizedProvider(type: string): Promise<void> {
    this.#types.add(type);
  }

  async removeAuthorizedProvider(type: string): Promise<void> {
    this.#types.delete(type);
  }
}

const KEY = 'authorizedProviders';

/** Stores the providers on the device. The player's own storage can only be opened after signing in. */
export class DeviceAuthStorage implements AuthStorage {
  constructor(private readonly store: Pick<KeyValueStore, 'get' | 'write'> = deviceStore) {}

  async getAuthorizedProviders(): Promise<readonly string[]> {
    return (await this.store.get(KEY))?.split(' ').filter(Boolean) ?? [];
  }

  async addAuthorizedProvider(type: string): Promise<void> {
    await this.#keep(new Set([...(await this.getAuthorizedProviders()), type]));
  }

  async removeAuthorizedProvider(type: string): Promise<void> {
    const types = new Set(await this.getAuthorizedProviders());
    if (types.delete(type)) await this.#keep(types);
  }

  #keep(types: ReadonlySet<string>): Promise<void> {
    return this.store.write(new Map([[KEY, [...types].join(' ')]]));
  }
}

export interface DefaultAuthStorageOptions {
  readonly defaultProviders?: readonly string[];
  readonly storage?: AuthStorage;
}

/** Adds providers by which the player is always signed in. */
export class DefaultAuthStorage implements AuthStorage {
  readonly #defaults: readonly string[];
  readonly #storage: AuthStorage;

  constructor({ defaultProviders = [], storage = new MemoryAuthStorage() }: DefaultAuthStorageOptions = {}) {
    this.#defaults = defaultProviders;
    this.#storage = storage;
  }

  async getAuthorizedProviders(): Promise<readonly string[]> {
    return [...new Set([...this.#defaults, ...(await this.#storage.getAuthorizedProviders())])];
  }

  async addAuthorizedProvider(type: string): Promise<void> {
    if (!this.#defaults.includes(type)) await this.#storage.addAuthorizedProvider(type);
  }

  async removeAuthorizedProvider(type: string): Promise<void> {
    if (!this.#defaults.includes(type)) await this.#storage.removeAuthorizedProvider(type);
  }
}
