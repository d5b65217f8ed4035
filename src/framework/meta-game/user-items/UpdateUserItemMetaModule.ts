import type { UserItemId, UserItemManager } from '../../user-items/UserItemManager';
import { itemKey, type ItemRef } from '../../user-items/UserItemNames';
import { MetaModule, type MetaModuleOptions } from '../MetaModule';
import { watchItems } from './watchItems';

export interface UpdateUserItemMetaModuleOptions extends MetaModuleOptions {
  readonly userItemManager: UserItemManager;
  readonly targets: readonly ItemRef[];
}

/** Remembers which items have changed since they were last checked, for badges on buttons. */
export class UpdateUserItemMetaModule extends MetaModule {
  readonly #items: UserItemManager;
  readonly #targets: ReadonlySet<string>;
  readonly #updated = new Set<string>();

  constructor({ userItemManager, targets, ...options }: UpdateUserItemMetaModuleOptions) {
    super(options);
    this.#items = userItemManager;
    this.#targets = new Set(targets.map(itemKey));
  }

  override async init(): Promise<void> {
    watchItems(this.#items, this.#onUpdate, this);
  }

  override async release(): Promise<void> {
    this.#items.remove(null, null, this);
  }

  /** With `consume`, the change is forgotten by this call. */
  hasUpdate(item: ItemRef, consume = false): boolean {
    return consume ? this.#updated.delete(itemKey(item)) : this.#updated.has(itemKey(item));
  }

  override resetState(): void {
    this.#updated.clear();
  }

  override async reset(): Promise<void> {
    await super.reset();
    this.resetState();
  }

  #onUpdate(item: UserItemId): void {
    if (this.#targets.has(itemKey(item))) this.#updated.add(itemKey(item));
  }
}
