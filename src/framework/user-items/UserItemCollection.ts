import type { SavedUserItem, UserItem, UserItemData } from './UserItem';
import type { UserItemFactory } from './UserItemFactory';

export interface UserItemCollectionOptions {
  readonly factory: UserItemFactory;
}

/** Items by spec and name; both keep the order in which they came. */
export class UserItemCollection {
  readonly #factory: UserItemFactory;
  readonly #specs = new Map<string, Map<string, UserItem>>();

  constructor({ factory }: UserItemCollectionOptions) {
    this.#factory = factory;
  }

  get(spec: string, name: string): UserItem | null {
    return this.#specs.get(spec)?.get(name) ?? null;
  }

  has(spec: string, name: string): boolean {
    return this.get(spec, name) !== null;
  }

  getSpec(spec: string): UserItem[] {
    return [...(this.#specs.get(spec)?.values() ?? [])];
  }

  /** Merges into the item that is there. */
  add(data: UserItemData | UserItem): UserItem {
    const item = this.createItem(data);
    return this.get(item.spec, item.name)?.merge(item) ?? this.set(item);
  }

  /** `null` when nothing was there to take from. */
  substract(data: UserItemData | UserItem): UserItem | null {
    const item = this.createItem(data);
    return this.get(item.spec, item.name)?.substract(item) ?? null;
  }

  /** Replaces the values of the item that is there. */
  set(data: UserItemData | UserItem): UserItem {
    const item = this.createItem(data);
    const held = this.get(item.spec, item.name);
    if (held) return held.replace(item);
    const names = this.#specs.get(item.spec) ?? new Map<string, UserItem>();
    this.#specs.set(item.spec, names.set(item.name, item));
    return item;
  }

  /** Whether it was there. */
  delete(spec: string, name: string): boolean {
    return this.#specs.get(spec)?.delete(name) ?? false;
  }

  values(): UserItem[] {
    return [...this.#specs.values()].flatMap((names) => [...names.values()]);
  }

  /** Whether the backend is told of such an item. */
  isSyncable(data: UserItemData): boolean {
    return this.#factory.isSyncable(data);
  }

  createItem(data: UserItemData | UserItem): UserItem {
    return this.#factory.create(data);
  }

  serialize(): SavedUserItem[] {
    return this.values().map((item) => item.serialize());
  }
}
