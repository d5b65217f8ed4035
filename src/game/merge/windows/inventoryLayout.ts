import { ScrollView } from '#engine/controls/ScrollView';
import { errors } from '#engine/errors';
import type { Node } from '#engine/nodes/Node';
import { has, picture } from '#engine/scenes/tree';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { buys, EventComponent, explains } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { button, roundButton } from '#game/kit/pieces/buttons';
import { card } from '#game/kit/pieces/cards';
import { grid, scrolling, whenSized } from '#game/kit/pieces/layouts';
import { item } from '#game/kit/pieces/pictures';
import type { Click } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import type { Product } from '#game/shop/offers/products';

const PLACE = { width: 150, height: 150 };
const PER_LINE = 4;
const GAP = 12;
/** The largest number of visible lines. A longer list can be scrolled. */
const MOST_LINES = 4;

/** Creates the card of a stored item. A tap puts the item back on the board. */
export const storedItem = (name: string, { click, info }: { click: Click; info: Click }): Node =>
  card(
    'cream',
    { ...PLACE, click },
    item(name, 112, { y: 3 }),
    roundButton('info', { click: info, size: 48, x: 52, y: 50 }, explains(name)),
    has(EventComponent, { sender: EventScreenActions.FromInventory, properties: { item_id: name } }),
    has(TargetComponent, { key: 'inventorySlot' }),
  );

export const freePlace = (): Node => picture('windows/hollow', PLACE);

export const nextPlace = ({ key, price }: Pick<Product, 'key' | 'price'>, click: Click): Node =>
  card(
    'green',
    { ...PLACE, click },
    buys(key),
    text({ key: price > 0 ? 'merge.buy_slot' : 'free' }, { size: 27, y: 44, width: 128, height: 34 }),
    button(
      price > 0 ? String(price) : { key: 'merge.free_slot' },
      { click, width: 132, height: 88, size: 32, y: -22, signs: price > 0 ? [signs.crystal] : [] },
      buys(key),
    ),
    has(TargetComponent, { key: 'buyInventorySlot' }),
  );

export interface InventoryContent {
  readonly places: readonly Node[];
}

/** The items in the inventory, and the slots that can be bought. A tap beside it closes the window. */
export const inventoryLayout = drawnLayout<InventoryContent>(
  'windows/layouts/inventory/stick-content',
  ({ places }) => {
    const list = grid(PER_LINE, { gap: GAP }, ...places);
    const lines = Math.ceil(places.length / PER_LINE);
    if (lines <= MOST_LINES) return [list];
    const view = scrolling(list);
    view.height = MOST_LINES * (PLACE.height + GAP) - GAP;
    // Scroll to the end, where the next slot can be bought, as soon as the height of the list is known.
    whenSized(list, () => view.need(ScrollView).scrollToPart({ x: 0, y: 0 }).catch(errors.report));
    return [view];
  },
);
