import { type SlotState, SlotViewComponent } from '#board/view/SlotViewComponent';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { tree } from '#engine/scenes/tree';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { once } from '#game/kit/buttons/once';
import { button, pictureButton } from '#game/kit/pieces/buttons';
import { callout } from '#game/kit/pieces/callout';
import { badge } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { TemporaryVisibleComponent } from '#game/kit/visibility/VisibleComponent';

/** Offers another inventory slot for a moment, when all are taken. */
export class InventoryNewSlotComponent extends TemporaryVisibleComponent {
  price!: Label;
  button!: Button;

  /** Further taps are ignored until the purchase is over. */
  configure(price: string, buy: () => Promise<unknown>): void {
    this.price.string = price;
    this.button.clicks = [() => once(this.button, buy)];
  }
}

/** The button of the inventory, onto which items can be dropped. It is inactive until the player has a bag. */
export class InventorySlotViewComponent extends SlotViewComponent<'full'> {
  newSlot!: InventoryNewSlotComponent;
  /** Shown while the inventory is full. */
  fullMark!: Node;

  override setState(state: SlotState | 'full'): void {
    super.setState(state);
    this.node.active = state !== 'inactive';
    this.fullMark.active = state === 'full';
  }
}

function newSlot(): InventoryNewSlotComponent {
  const buy = button('', { signs: [signs.crystal], width: 180, height: 96, size: 34 });
  const bubble = callout({ name: 'new-slot', y: 32, aside: -80 }, text({ key: 'merge.buy_slot' }), buy);
  return bubble.addComponent(InventoryNewSlotComponent, {
    price: buy.need(Label),
    button: buy.need(Button),
    animated: true,
    showDuration: 0.2,
    duration: 4,
  });
}

/** Hidden until the inventory is available. */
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
