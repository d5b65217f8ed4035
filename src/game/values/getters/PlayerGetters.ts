import { Collection } from '#core/collections/Collection';
import { DI } from '#core/di/DI';
import type { Descriptor } from '#core/di/Descriptor';
import type { IGetter } from '#core/getters/IGetter';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItem } from '#framework/user-items/UserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import type { UserManager } from '#framework/user/UserManager';

// All of these are about whoever plays at the moment; without a player they fail.

/** What the backend knows of the player besides: "sessionNumber". */
export class UserAttributeGetter implements IGetter<unknown> {
  constructor(
    private readonly userManager: UserManager,
    private readonly attribute: string,
  ) {}

  get(): unknown {
    return this.userManager.getCurrentUser().attributes[this.attribute];
  }
}

export class UserIdGetter implements IGetter<string> {
  constructor(private readonly userManager: UserManager) {}

  get(): string {
    return this.userManager.getCurrentUser().id ?? '';
  }
}

export interface UserItemGetterOptions {
  readonly userManager: UserManager;
  readonly spec: string;
  readonly name: string;
}

/** 0 of what the player does not have or what cannot be counted. */
export class UserItemAmountGetter implements IGetter<number> {
  constructor(private readonly options: UserItemGetterOptions) {}

  get(): number {
    const { userManager, spec, name } = this.options;
    const item = userManager.getCurrentUser().items.get(spec, name);
    return item instanceof CountableUserItem ? item.amount : 0;
  }
}

export interface UserItemAttributeGetterOptions extends UserItemGetterOptions {
  /** A field of the item: "updatedAt". */
  readonly attribute: string;
  /** Stands for what is missing. */
  readonly emptyValue?: unknown;
}

export class UserItemAttributeGetter implements IGetter<unknown> {
  constructor(private readonly options: UserItemAttributeGetterOptions) {}

  get(): unknown {
    const { userManager, spec, name, attribute, emptyValue } = this.options;
    const item = userManager.getCurrentUser().items.get(spec, name);
    return (item && (Reflect.get(item, attribute) as unknown)) ?? emptyValue;
  }
}

/** The player's items of one spec as they are now, in a list of its own. */
export class UserItemCollectionGetter implements IGetter<Collection<UserItem>> {
  constructor(
    private readonly userManager: UserManager,
    private readonly spec: string,
  ) {}

  get(): Collection<UserItem> {
    return new Collection(this.userManager.getCurrentUser().items.getSpec(this.spec));
  }
}

/** `null` also before anybody has signed in. */
export class UserSettingsGetter<T = unknown> implements IGetter<T | null> {
  constructor(
    private readonly userManager: UserManager,
    private readonly key: string,
  ) {}

  get(): T | null {
    if (!this.userManager.hasCurrentUser()) return null;
    return this.userManager.getCurrentUser().settings.get(this.key) as T | null;
  }
}

/** In a table: the items of whoever plays when the owner of the argument is built. */
export const UserItemManagerGetter = (userManager: Descriptor<UserManager>): Descriptor<UserItemManager> =>
  DI.function((manager: UserManager) => manager.getCurrentUser().items, userManager);
