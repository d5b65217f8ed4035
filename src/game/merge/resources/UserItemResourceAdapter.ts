import { ResourceAdapter } from '#board/systems/ResourceAdapter';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItem } from '#framework/user-items/UserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import type { PayloadGetter } from './payloadGetters';

export interface UserItemResourceAdapterOptions {
  userItemManager: UserItemManager;
  /** Called for every change of an amount. */
  payload?: PayloadGetter;
}

/** Lets the board's systems pay with the player's items and earn them. */
export class UserItemResourceAdapter extends ResourceAdapter {
  readonly #userItems: UserItemManager;
  readonly #payload: PayloadGetter | undefined;

  constructor({ userItemManager, payload }: UserItemResourceAdapterOptions) {
    super();
    this.#userItems = userItemManager;
    this.#payload = payload;
  }

  override has(type: string): boolean {
    return this.get(type) !== 0;
  }

  override get(type: string): number {
    const { spec, name } = this.#parse(type);
    const item = this.#userItems.get(spec, name);
    return item instanceof CountableUserItem ? item.amount : 0;
  }

  override add(type: string, amount: number): boolean {
    if (amount > 0) this.#userItems.charge([this.#create(type, amount)], this.#payload?.get() ?? {});
    return true;
  }

  /**
   * Always succeeds. Systems check the amount before, except when a sale is undone: that takes no more than the player
   * has.
   */
  override substract(type: string, amount: number): boolean {
    if (amount > 0) this.#userItems.spend([this.#create(type, amount)], this.#payload?.get() ?? {});
    return true;
  }

  #create(type: string, amount: number): UserItem {
    return this.#userItems.create({ ...this.#parse(type), amount });
  }

  #parse(type: string): { spec: string; name: string } {
    const [spec = '', name = ''] = type.split('/');
    return { spec, name };
  }
}
