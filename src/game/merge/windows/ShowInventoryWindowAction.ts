import type { Node } from '#engine/nodes/Node';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { isDone } from '#framework/shop/purchaseActions';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { BindPositionComponent } from '#game/kit/alignment/BindPositionComponent';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { nextSlotOf } from '#game/shop/offers/nextSlotOf';
import type { Product } from '#game/shop/offers/products';
import type { MetaEntityRecord } from '../sync/EntityRecords';
import { freePlace, type InventoryContent, nextPlace, storedItem } from './inventoryLayout';

type Needed = { readonly content: DrawnLayout<InventoryContent> };

/** The requests that the window can make, with their data. */
interface Outcomes {
  buySlot: { product: Product };
  /** The player asks about an item. */
  itemInfo: { entityKey: string };
}

export interface ShowInventoryWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  readonly inventory: MetaModules['inventory'];
  readonly offers: MetaModules['offers'];
  /** The node at which the window points. */
  readonly bindPoint?: Node;
  /** Puts an item back on the board, if there is room. */
  readonly takeOut?: (entityId: string) => void;
}

/** Shows the items in the inventory. */
export class ShowInventoryWindowAction extends WindowAction<Needed, ShowInventoryWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { bindPoint, inventory } = this.options;
    const bind = window.node.getComponent(BindPositionComponent);
    if (bind && bindPoint) bind.bindNode = bindPoint;
    this.#show(window, inventory.getInventoryEntities());
  }

  #show(window: WindowWith<Needed>, items: readonly (MetaEntityRecord | null)[]): void {
    const product = nextSlotOf(this.options.offers);
    const places = items.map((item): Node => {
      if (!item) return freePlace();
      const info = () => this.options.caller.run('itemInfo', { entityKey: item.type });
      const place = storedItem(item.type, { click: () => this.#take(window, place, item), info });
      return place;
    });
    const buy = product && nextPlace(product, () => this.#buy(window));
    window.getLayout('content').setContent({ places: buy ? [...places, buy] : places });
  }

  /** Replaces only the place of the item, so that the others do not move and the list stays where it is scrolled to. */
  async #take(window: WindowWith<Needed>, place: Node, item: MetaEntityRecord): Promise<void> {
    const { inventory, takeOut } = this.options;
    takeOut?.(item.id);
    const isStored = inventory.getInventoryEntities().some((stored) => stored?.id === item.id);
    // The board has no empty cell, and shows a message that the window would cover.
    if (isStored) return this.closeWindow(window);
    const free = freePlace();
    const { parent, siblingIndex } = place;
    place.destroy();
    parent?.addChild(free);
    free.siblingIndex = siblingIndex;
  }

  async #buy(window: WindowWith<Needed>): Promise<void> {
    const product = nextSlotOf(this.options.offers);
    if (!product) return;
    const isBought = await isDone(this.options.caller.run('buySlot', { product }));
    if (isBought && window.isValid) this.#show(window, this.options.inventory.getInventoryEntities());
  }
}
