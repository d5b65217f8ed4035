import { expect, test, vi } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { child, testRoot } from '#engine/testing/world';
import { Offer } from '#framework/offers/Offer';
import { newItems } from '#game/testing/newItems';
import { InventoryMetaModule } from '../modules/InventoryMetaModule';
import { InventoryPresenter } from './InventoryPresenter';
import { InventoryNewSlotComponent, InventorySlotViewComponent } from './InventorySlotViewComponent';

test('a full inventory sells only one slot, no matter how often the offer is tapped', async () => {
  const stored = Object.assign(new EventEmitter(), { count: 3 });
  const inventory = {
    events: stored,
    isAvailable: true,
    hasFreeSlot: () => stored.count < 4,
  } as unknown as InventoryMetaModule;
  const slot = { key: 'inventorySlot5', currency: 'crystal', price: 40, payload: { items: [] } };
  const offers = { getOffers: () => [new Offer({ type: 'purchase', payload: { product: slot } })] };
  const bag = child(testRoot(), 'bag');
  const popUp = child(bag, 'new-slot');
  const newSlot = popUp.addComponent(InventoryNewSlotComponent, {
    price: popUp.addComponent(Label),
    cost: child(popUp, 'cost'),
    free: child(popUp, 'free'),
    button: popUp.addComponent(Button),
  });
  const fullMark = child(bag, 'full');
  const view = bag.addComponent(InventorySlotViewComponent, { newSlot, fullMark });
  const payments: (() => void)[] = [];
  const buy = vi.fn(() => new Promise<void>((resolve) => payments.push(resolve)));
  const presenter = new InventoryPresenter({
    inventory,
    offers: offers as never,
    view,
    eventEmitter: new EventEmitter(),
    userItems: newItems(),
    buy,
  });
  await presenter.init();
  expect([view.getState(), fullMark.active, newSlot.isVisible]).toEqual(['active', false, false]);
  stored.count = 4;
  stored.announce(InventoryMetaModule.EVENT_ADD_ENTITY);
  expect([view.getState(), newSlot.isVisible, newSlot.price.string]).toEqual(['full', true, '40']);
  const tap = () => {
    if (newSlot.button.interactable) for (const click of newSlot.button.clicks) click();
  };
  tap();
  tap();
  expect(buy.mock.calls).toEqual([[slot]]);
  payments[0]!();
  await vi.waitFor(() => expect(newSlot.isVisible).toBe(false));
  expect(newSlot.button.interactable).toBe(true);
  presenter.release();
});
