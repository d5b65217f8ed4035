import { Inject } from '#core/di/Inject';
import { EventListener } from '#core/events/EventListener';
import type { Label } from '#engine/drawing/Label';
import type { Sprite } from '#engine/drawing/Sprite';
import type { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItem } from '#framework/user-items/UserItem';
import { ItemComponent } from '#game/kit/collection/ItemComponent';
import { fitFrame } from '#game/kit/pieces/pictures';
import type { StateComponent } from '#game/kit/states/StateComponent';
import type { PriceEntry } from './AdventureTask';

/** @waiting for a price that is counted up, part by part */
export const PriceState = {
  /** The player does not have enough. */
  Idle: 0,
  Ready: 1,
} as const;
export type PriceState = (typeof PriceState)[keyof typeof PriceState];

/**
 * Shows one entry of a price, and how much of it the player has already: 40 of 100.
 * @waiting for a price that is counted up, part by part
 */
export class PriceItemComponent extends EventListener(ItemComponent<PriceEntry>) {
  /** Emitted on the node with the player's item, after each update of the view. */
  static readonly EVENT_CHANGE = UserItem.EVENT_CHANGE_MODEL;

  amountLabel: Label | null = null;
  totalLabel: Label | null = null;
  icon: Sprite | null = null;
  states: StateComponent<PriceState> | null = null;

  get isReady(): boolean {
    return this.states?.isState(PriceState.Ready) ?? false;
  }

  override bind(price: PriceEntry): void {
    this.unbind();
    if (this.amountLabel) this.amountLabel.string = String(price.amount);
    const frame = Inject(this, 'IconBuilder').create(price);
    if (frame && this.icon) fitFrame(this.icon.node, frame);
    const handler = Inject(this, 'PayResources').get(price.type);
    if (!handler) return;
    const item = handler.getUserItem(price);
    if (!item) return this.#setState(PriceState.Idle);
    this.listenTo(item, UserItem.EVENT_CHANGE_MODEL, () => this.#compare(price, item));
    this.#compare(price, item);
  }

  override unbind(): void {
    this.stopListen();
  }

  #compare({ amount }: PriceEntry, item: CountableUserItem): void {
    if (!this.totalLabel) return;
    this.totalLabel.string = String(Math.min(amount, item.amount));
    this.#setState(item.amount >= amount ? PriceState.Ready : PriceState.Idle);
    this.node.emit(PriceItemComponent.EVENT_CHANGE, item);
  }

  #setState(state: PriceState): void {
    void this.states?.setState(state);
  }
}
