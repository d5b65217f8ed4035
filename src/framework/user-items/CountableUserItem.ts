import type { Model } from '#core/data/Model';
import type { PlainRecord } from '#core/data/records';
import { type SavedUserItem, UserItem, type UserItemData } from './UserItem';

/** An amount, kept between limits. */
export class CountableUserItem extends UserItem {
  /** Announced with the item. */
  static readonly EVENT_UPDATE_LIMIT = 'updateLimit';

  override readonly type: string = 'countable';
  declare protected readonly model: Model & { amount: number };
  #minAmount: number;
  #maxAmount: number;
  readonly #overflow: boolean;

  constructor(data: UserItemData, fields: PlainRecord = {}) {
    super(data, { amount: toNumber(data.amount), ...fields });
    this.#minAmount = data.min ?? 0;
    this.#maxAmount = data.max ?? Infinity;
    this.#overflow = data.overflow ?? false;
    this.model.amount = this.#limit(Math.floor(this.amount));
  }

  get amount(): number {
    return this.model.amount;
  }

  set amount(amount: number) {
    this.model.amount = this.#overflow ? amount : this.#limit(amount);
  }

  /** The amount before the last change. */
  get prevAmount(): number {
    return toNumber(this.model.getPrevProperties().amount);
  }

  get minAmount(): number {
    return this.#minAmount;
  }

  /** Does not change the amount, even if it is outside of the new limits. */
  set minAmount(amount: number) {
    this.#minAmount = amount;
    this.announce(CountableUserItem.EVENT_UPDATE_LIMIT, this);
  }

  get maxAmount(): number {
    return this.#maxAmount;
  }

  set maxAmount(amount: number) {
    this.#maxAmount = amount;
    this.announce(CountableUserItem.EVENT_UPDATE_LIMIT, this);
  }

  get isMaxAmount(): boolean {
    return this.amount >= this.maxAmount;
  }

  get isMinAmount(): boolean {
    return this.amount <= this.minAmount;
  }

  override merge(item: UserItem): UserItem {
    this.amount += this.sameKind(item).amount;
    return this;
  }

  override substract(item: UserItem): UserItem | null {
    this.amount -= this.sameKind(item).amount;
    return this;
  }

  override replace(item: UserItem): UserItem {
    this.amount = this.sameKind(item).amount;
    return this;
  }

  override serialize(): SavedUserItem {
    return { ...super.serialize(), amount: this.amount };
  }

  /** Returns the item if it is countable, too; otherwise throws. */
  protected sameKind(item: UserItem): CountableUserItem {
    if (item instanceof CountableUserItem) return item;
    throw new Error('Passed model is not instance of CountableUserItemModel');
  }

  #limit(amount: number): number {
    return Math.max(this.#minAmount, Math.min(this.#maxAmount, amount));
  }
}

function toNumber(value: unknown): number {
  const number = Number(value);
  return Number.isFinite(number) ? number : 0;
}
