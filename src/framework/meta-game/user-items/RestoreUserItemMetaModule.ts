import type { UserItemManager } from '../../user-items/UserItemManager';
import { MetaModule, type MetaModuleOptions } from '../MetaModule';
import { ItemRestoration, type RestoreRule } from './ItemRestoration';

export interface RestoreUserItemMetaModuleOptions extends MetaModuleOptions {
  readonly userItemManager: UserItemManager;
  /** Tells analytics where the refills come from. */
  readonly userItemPayload?: object;
  readonly restoreItems: readonly RestoreRule[];
}

/** Refills items over time, such as the player's energy. */
export class RestoreUserItemMetaModule extends MetaModule {
  readonly #restorations: readonly ItemRestoration[];

  constructor({
    userItemManager: items,
    userItemPayload: payload = {},
    restoreItems,
    ...options
  }: RestoreUserItemMetaModuleOptions) {
    super(options);
    this.#restorations = restoreItems.map((rule) => new ItemRestoration({ rule, items, payload }));
  }

  override async init(): Promise<void> {
    for (const restoration of this.#restorations) restoration.start();
  }

  override async release(): Promise<void> {
    for (const restoration of this.#restorations) restoration.end();
  }
}
