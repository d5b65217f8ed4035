import type { EventEmitter } from '#core/events/EventEmitter';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { Presenter } from '#framework/presenters/Presenter';
import { isDone } from '#framework/shop/purchaseActions';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { nextSlotOf } from '#game/shop/offers/nextSlotOf';
import type { Product } from '#game/shop/offers/products';
import { InventoryMetaModule } from '../modules/InventoryMetaModule';
import { InventoryMetaModuleAdapter } from './InventoryMetaModuleAdapter';
import type { InventorySlotViewComponent } from './InventorySlotViewComponent';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    Inventory: InventoryPresenter;
  }
}

export interface InventoryPresenterOptions {
  readonly inventory: InventoryMetaModule;
  readonly offers: MetaModules['offers'];
  readonly view: InventorySlotViewComponent;
  readonly eventEmitter: EventEmitter;
  /** Needed for the level at which the inventory becomes available. */
  readonly userItems: UserItemManager;
  readonly buy: (product: Product) => Promise<unknown>;
}

const { EVENT_ADD_ENTITY, EVENT_ADD_SLOT, EVENT_TAKE_ENTITY } = InventoryMetaModule;

/** Shows on the inventory's button whether there is a free slot, and offers a new one if there is none. */
export class InventoryPresenter implements Presenter {
  constructor(private readonly options: InventoryPresenterOptions) {}

  async init(): Promise<void> {
    const { inventory, eventEmitter, userItems } = this.options;
    for (const event of [EVENT_ADD_ENTITY, EVENT_ADD_SLOT, EVENT_TAKE_ENTITY] as const)
      inventory.events.on(event, this.#update, this);
    inventory.events.on(EVENT_ADD_ENTITY, () => !inventory.hasFreeSlot() && this.#offer(), this);
    eventEmitter.on(InventoryMetaModuleAdapter.EVENT_NO_ADD, this.#offer, this);
    userItems.on(`${UserItemManager.EVENT_CHANGE}:resources:level`, this.#update, this);
    this.#update();
  }

  release(): void {
    const { inventory, eventEmitter, userItems } = this.options;
    inventory.events.remove(null, null, this);
    eventEmitter.remove(null, null, this);
    userItems.remove(null, null, this);
  }

  #update(): void {
    const { inventory, offers, view } = this.options;
    view.setState(!inventory.isAvailable ? 'inactive' : inventory.hasFreeSlot() ? 'active' : 'full');
    // Update the offer even while it is shown, because the player may just have bought this slot in the window.
    const product = nextSlotOf(offers);
    if (product) view.newSlot.configure(product.price, () => this.#buy(product));
    else void view.newSlot.hide();
  }

  #offer(): void {
    if (nextSlotOf(this.options.offers)) void this.options.view.newSlot.show();
  }

  async #buy(product: Product): Promise<void> {
    const { buy, view } = this.options;
    if (await isDone(buy(product))) await view.newSlot.hide();
  }
}
