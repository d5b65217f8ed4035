import { CountableUserItem } from '../../user-items/CountableUserItem';
import type { UserItem } from '../../user-items/UserItem';
import type { ValueComponent } from '../values/ValueComponent';
import { UserItemComponent } from './UserItemComponent';

export interface Amount {
  readonly amount: number;
}

/**
 * Shows the amount of an item. `hold` leaves out an amount that the player has not seen arrive yet, until `add` shows
 * it or `sync` shows everything.
 */
export class CountableUserItemComponent extends UserItemComponent {
  /** Emitted on the node when `sync` is about to show another number. */
  static readonly EVENT_VALUE_CHANGED = 'CountableUserItemComponent.EVENT_VALUE_CHANGED';

  amountView: ValueComponent | null = null;
  progressView: ValueComponent | null = null;
  declare protected item: CountableUserItem | null;
  protected shown = 0;
  #isBound = false;
  #held = 0;

  override setItem(item: UserItem): void {
    if (!(item instanceof CountableUserItem)) throw new Error(`Not countable: ${item.spec}:${item.name}`);
    super.setItem(item);
    this.listenTo(item, CountableUserItem.EVENT_UPDATE_LIMIT, () => this.onUpdateLimit());
    this.#isBound = true;
  }

  override async sync(): Promise<void> {
    this.#held = 0;
    await this.follow();
  }

  async hold({ amount }: Amount): Promise<void> {
    // Without `autoSync`, new amounts are not shown in any case.
    if (!this.autoSync) return;
    this.#held += amount;
    await this.follow();
  }

  add({ amount }: Amount): Promise<void> {
    this.#held = Math.max(0, this.#held - amount);
    return this.show(this.shown + amount);
  }

  sub({ amount }: Amount): Promise<void> {
    return this.show(this.shown - amount);
  }

  set({ amount }: Amount): Promise<void> {
    return this.show(amount);
  }

  protected override async follow(): Promise<void> {
    if (!this.item) return;
    if (this.#isBound && this.isChanged()) this.node.emit(CountableUserItemComponent.EVENT_VALUE_CHANGED);
    await this.show(this.item.amount - this.#held);
  }

  protected isChanged(): boolean {
    return this.shown !== (this.item?.amount ?? 0) - this.#held;
  }

  protected onUpdateLimit(): void {
    void this.show(this.shown);
  }

  protected progressOf(value: number): number {
    const { maxAmount = Infinity } = this.item ?? {};
    return Number.isFinite(maxAmount) ? value / maxAmount : value;
  }

  /** Never shows more than the player has. */
  protected async show(value: number): Promise<void> {
    this.shown = Math.max(0, Math.min(value, this.item?.amount ?? 0));
    await Promise.all([
      this.amountView?.setValue(this.shown),
      this.progressView?.setValue(this.progressOf(this.shown)),
    ]);
  }
}
