import { type SlotState, SlotViewComponent } from '#board/view/SlotViewComponent';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';
import { LateTapFilter } from '#framework/ui/LateTapFilter';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { once } from '#game/kit/buttons/once';
import { bareButton, pictureButton } from '#game/kit/pieces/buttons';
import { callout } from '#game/kit/pieces/callout';
import { row } from '#game/kit/pieces/layouts';
import { badge } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { TemporaryVisibleComponent } from '#game/kit/visibility/VisibleComponent';

/** Offers another inventory slot for a few seconds, when all are full. */
export class InventoryNewSlotComponent extends TemporaryVisibleComponent {
  price!: Label;
  /** The node with the price. */
  cost!: Node;
  /** The text that is shown when the slot costs nothing. */
  free!: Node;
  button!: Button;

  /** Sets the price and the purchase. Further taps are ignored until the purchase has ended. */
  configure(price: number, buy: () => Promise<unknown>): void {
    this.price.string = String(price);
    this.cost.active = price > 0;
    this.free.active = price === 0;
    this.button.clicks = [() => once(this.button, buy)];
  }
}

/** The button of the inventory, on which items can be dropped. It is hidden until the inventory is available. */
export class InventorySlotViewComponent extends SlotViewComponent<'full'> {
  newSlot!: InventoryNewSlotComponent;
  /** The mark that is shown while the inventory is full. */
  fullMark!: Node;

  override setState(state: SlotState | 'full'): void {
    super.setState(state);
    this.node.active = state !== 'inactive';
    this.fullMark.active = state === 'full';
  }
}

function newSlot(): InventoryNewSlotComponent {
  const cost = row({ gap: 8, y: 7 }, icon(signs.crystal, 46), text('', { size: 34, over: 'green' }));
  const free = text({ key: 'free' }, { size: 34, over: 'green', y: 7, width: 144, height: 60 });
  // It covers cells of the board, and the player may already be tapping there.
  const patient = has(LateTapFilter, { unseenFor: 0.6 });
  const buy = bareButton('green', { width: 180, height: 96 }, cost, free, patient);
  const bubble = callout({ name: 'new-slot', y: 32, aside: -80 }, text({ key: 'merge.buy_slot' }), buy);
  return bubble.addComponent(InventoryNewSlotComponent, {
    price: cost.need(Label),
    cost,
    free,
    button: buy.need(Button),
    animated: true,
    showDuration: 0.2,
    duration: 4,
  });
}

/** Creates the button, hidden until the inventory is available. */
export function inventorySlot(): InventorySlotViewComponent {
  const fullMark = badge('!', 'red', { x: 34, y: 43, active: false });
  const popUp = newSlot();
  const bag = pictureButton(
    icon('resources/common/bag', 80, { y: 4 }),
    { name: 'inventory-button', width: 108, height: 112 },
    fullMark,
  );
  bag.addComponent(ButtonActionComponent, { action: 'ShowInventoryWindow' });
  bag.addComponent(TargetComponent, { key: 'inventory' });
  const node = tree('inventory', { width: 108, height: 112, active: false }, bag, popUp.node);
  return node.addComponent(InventorySlotViewComponent, { newSlot: popUp, fullMark });
}
