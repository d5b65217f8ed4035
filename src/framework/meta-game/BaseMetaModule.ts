import type { LoadTask } from '../loading/LoadTask';
import type { ResourceResolver } from '../resources/ResourceResolver';
import type { SyncService } from '../sync/SyncService';
import { MetaModule, type MetaModuleOptions } from './MetaModule';

export interface BaseMetaModuleOptions extends MetaModuleOptions {
  /** Only for modules that save by themselves. */
  readonly service?: Pick<SyncService, 'save'>;
  /** Describes the files that the module needs, and their handlers. */
  readonly resourceResolver?: ResourceResolver;
}

/** A module with files of its own, which are loaded before the scene of its game opens. */
export class BaseMetaModule<Resource = unknown> extends MetaModule {
  readonly #service: Pick<SyncService, 'save'> | null;
  readonly #resourceResolver: ResourceResolver | null;
  readonly #resources = new Map<string, Resource>();

  constructor({ service, resourceResolver, ...options }: BaseMetaModuleOptions = {}) {
    super(options);
    this.#service = service ?? null;
    this.#resourceResolver = resourceResolver ?? null;
  }

  override async getDataToLoad(): Promise<readonly LoadTask[]> {
    return this.#resourceResolver?.createTasks() ?? [];
  }

  getService(): Pick<SyncService, 'save'> | null {
    return this.#service;
  }

  setResource(key: string | number, value: Resource): void {
    this.#resources.set(String(key), value);
  }

  getResource(key: string | number): Resource | null {
    return this.#resources.get(String(key)) ?? null;
  }
}
