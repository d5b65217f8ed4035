import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { DI } from '#core/di/DI';
import { HttpClientError, HttpClientRequestError } from '#core/http/HttpClientRequestError';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { input } from '#engine/input/input';
import type { Node } from '#engine/nodes/Node';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { nothingDone } from '#framework/shop/purchaseActions';
import type { WindowManager } from '#framework/ui/windows/WindowManager';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { amountOf } from '#game/player/amountOf';
import { UserItemPresenter } from '#game/player/counters/UserItemPresenter';
import { buttonsFor } from '#game/testing/buttonsFor';
import { fullBoard } from '#game/testing/fullBoard';
import { openGame } from '#game/testing/openGame';
import { plugins } from '#system/plugins';
import { deviceStore } from '#system/storage';
import { time } from '#system/time';
import { moneyProducts } from '../offers/products';

let game: DI;
let windows: WindowManager;
let items: UserItemManager;

beforeAll(async () => {
  // On this Wednesday the coin event is active.
  time.setNow(Date.UTC(2026, 0, 7, 12));
  const paid = [{ productId: 'hard_currency_offer_1', transactionId: 'earlier' }];
  await deviceStore.write(new Map([['storePurchases', JSON.stringify(paid)]]));
  game = await openGame(fullBoard({ level: 5, crystal: 39 }));
  windows = game.create('WindowManager');
  items = game.create('UserManager').getCurrentUser().items;
});

const current = () => windows.getCurrentWindow();
const isOpen = (key: string) => current()?.key === key && current()!.isShowed;

function tap(node: Node): void {
  const button = node.need(Button);
  if (!button.interactable) return;
  for (const click of button.clicks) void click();
  node.emit('click');
}

const labels = () =>
  current()!
    .node.findComponents(Label)
    .map(({ string }) => string);

/** Returns the first button of the window with this text. */
const button = (words: string) =>
  current()!
    .node.findComponents(Button)
    .find(({ node }) => node.findComponents(Label).some(({ string }) => string === words))!.node;

/** Returns the first button of the window that buys this product. */
const buyButton = (product: string) => buttonsFor(product, current()!.node)[0]!;

/** The smallest pack of rubies. */
const { key: RUBIES, priceText } = moneyProducts.find(({ type }) => type === 'crystal')!;

/** Clicks on a button of the browser's store. */
async function answer(words: 'Buy' | 'Cancel'): Promise<void> {
  const find = () =>
    [...document.querySelectorAll('dialog button')].find(({ textContent }) => textContent === words);
  await playUntil(() => find() !== undefined);
  (find() as HTMLButtonElement).click();
}

afterEach(async () => {
  vi.restoreAllMocks();
  while (current()) await during(windows.closeCurrentWindow());
});

const crystals = () => amountOf(items, 'crystal');

test('the start of the game brings goods that were paid before the game was killed', async () => {
  const held = await plugins.InAppPurchase.getPurchases();
  expect([crystals(), items.has('tags', 'payer'), held]).toEqual([139, true, []]);
});

test('crystals have the price of the catalogue; a cancelled payment changes nothing, and a completed one brings them', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  await during(game.create('ActionManager').run('DoShowInAppTabsShopWindow'));
  await playUntil(() => isOpen('Shop'));
  const seen: unknown[] = [];
  for (const words of ['Cancel', 'Buy'] as const) {
    const card = buyButton(RUBIES);
    expect(card.need(Label).string).toBe(priceText);
    tap(card);
    await answer(words);
    await playUntil(() => !card.isValid || card.need(Button).interactable);
    seen.push(crystals());
  }
  expect(seen).toEqual([139, 239]);
  expect(await plugins.InAppPurchase.getPurchases()).toEqual([]);
});

test('the plus button beside the rubies shows the rubies in the open shop, not in a second one', async () => {
  await during(game.create('ActionManager').run('ShowInGameTabsShopWindow'));
  await playUntil(() => isOpen('Shop'));
  tap(current()!.node.child('crystals'));
  await playUntil(() => isOpen('Shop') && Boolean(buyButton(RUBIES)));
  expect(windows.getWindowCount()).toBe(1);
});

test('a player whose payment is not confirmed reads that the game asks again, and the store keeps the payment', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const refusal = new HttpClientRequestError(HttpClientError.ERROR_TYPE_CLIENT, 422);
  vi.spyOn(game.create('ServiceGateway'), 'submit').mockRejectedValue(refusal);
  await during(game.create('ActionManager').run('DoShowInAppTabsShopWindow'));
  await playUntil(() => isOpen('Shop'));
  tap(buyButton('hard_currency_offer_2'));
  await answer('Buy');
  await playUntil(() => isOpen('Help'));
  expect(await plugins.InAppPurchase.getPurchases()).toMatchObject([{ productId: 'hard_currency_offer_2' }]);
  await plugins.InAppPurchase.consume('hard_currency_offer_2');
  await passTime(1);
});

test('a player who closes the first window of a coin event gets an offer for it, until the event is over', async () => {
  const { moneyDash, tutorials } = game.create('MetaGameManager').modules;
  vi.spyOn(tutorials, 'hasCompleted').mockReturnValue(true);
  await moneyDash.changeState('pre_active');
  expect(moneyDash.getCurrentStateKey()).toBe('pre_active');
  await during(game.create('ActionManager').run('MoneyDashStart'));
  await playUntil(() => isOpen('MoneyDash'));
  void current()!.emitEventClose();
  await playUntil(() => isOpen('StarterOffer'));
  expect(buyButton('money_dash_offer_1')).toBeDefined();
});

test('a player who is new to the coin event can close its window as soon as the event is over', async () => {
  const { moneyDash, tutorials } = game.create('MetaGameManager').modules;
  vi.spyOn(tutorials, 'hasCompleted').mockReturnValue(false);
  await moneyDash.changeState('pre_active');
  await during(game.create('ActionManager').run('MoneyDashStart'));
  await playUntil(() => isOpen('MoneyDash'));
  const canClose = () => current()!.buttonClose!.active;
  expect(canClose()).toBe(false);
  await moneyDash.changeState('done');
  expect(canClose()).toBe(true);
});

test('the result of a coin event is shown only once, even if it is asked for twice', async () => {
  await game.create('MetaGameManager').modules.moneyDash.changeState('done');
  const seen: unknown[] = [];
  for (let time = 0; time < 2; time++) {
    await during(game.create('ActionManager').run('ShowMoneyDashDoneWindow'));
    seen.push(current()?.key);
    await during(windows.closeCurrentWindow());
  }
  expect(seen).toEqual(['MoneyDash', undefined]);
});

test('energy that is bought flies out of its window, and makes a sound when it arrives', async () => {
  const arrived = vi.fn();
  currentPresenter('UserItem')!.on(UserItemPresenter.EVENT_ADD_ITEM_BEGIN, arrived);
  items.spend([items.create({ spec: 'resources', name: 'energy', amount: 90 })]);
  await during(game.create('ActionManager').run('ShowEnergyShopWindow'));
  await playUntil(() => isOpen('EnergyBuy'));
  tap(buyButton('energyPack1'));
  await playUntil(() => !current());
  await passTime(2);
  expect(arrived).toHaveBeenCalledExactlyOnceWith({ spec: 'resources', name: 'energy', amount: 100 });
});

test('the free energy of the tutorial is the only offer of its window', async () => {
  const energy = game.create('MetaGameManager').modules.offers.getStrategy('energy');
  energy.setOffers([
    [
      { type: 'purchase', payload: { product: 'energyPackFree' }, defaultState: 'available' },
      { type: 'ad', defaultState: 'unavailable' },
    ],
  ]);
  await during(game.create('ActionManager').run('ShowEnergyShopWindow'));
  energy.clear();
  expect(labels().filter((words) => words.startsWith('+'))).toEqual(['+100']);
});

test('a player who closes an advertisement early can watch another one as soon as there is one', async () => {
  vi.spyOn(plugins.IronSource, 'showRewarded').mockImplementation(nothingDone);
  const load = vi.spyOn(plugins.IronSource, 'loadRewarded').mockImplementation(nothingDone);
  items.spend([items.create({ spec: 'resources', name: 'energy', amount: 90 })]);
  await during(game.create('ActionManager').run('ShowEnergyShopWindow'));
  await playUntil(() => isOpen('EnergyBuy'));
  const isOffered = () => labels().includes('Free');
  const seen = [isOffered()];
  tap(button('Free'));
  await passTime(0.5);
  seen.push(isOffered());
  load.mockResolvedValue();
  time.setNow(time.now() + 30_000);
  await passTime(0.5);
  expect([...seen, isOffered()]).toEqual([true, false, true]);
});

test('a player whom the store does not answer reads that, is told so again, and sees the rubies come once on the board', async () => {
  let answerLate = () => {};
  const asked = vi.spyOn(plugins.InAppPurchase, 'purchase').mockImplementation(async (productId) => {
    await new Promise<void>((resolve) => (answerLate = resolve));
    return { productId, transactionId: 'late' };
  });
  const record = { productId: 'hard_currency_offer_1', transactionId: 'late' };
  vi.spyOn(plugins.InAppPurchase, 'consume').mockResolvedValue(record);
  const buy = async () => {
    await during(game.create('ActionManager').run('DoShowInAppTabsShopWindow'));
    await playUntil(() => isOpen('Shop'));
    tap(buyButton(RUBIES));
    await passTime(0.5);
  };
  const before = crystals();
  await buy();
  await playUntil(() => asked.mock.calls.length > 0);
  time.setNow(time.now() + 10_000);
  await passTime(0.1);
  input.canvas!.dispatchEvent(new PointerEvent('pointerdown'));
  await passTime(0.1);
  time.setNow(time.now() + 3000);
  await playUntil(() => isOpen('Help'));
  while (current()) await during(windows.closeCurrentWindow());
  await buy();
  await playUntil(() => isOpen('Help'));
  while (current()) await during(windows.closeCurrentWindow());
  await during(game.create('ActionManager').run('LoadMergeScene'));
  const arrived = vi.fn();
  currentPresenter('UserItem')!.on(UserItemPresenter.EVENT_ADD_ITEM_BEGIN, arrived);
  answerLate();
  await playUntil(() => arrived.mock.calls.length > 0);
  await passTime(2);
  const { node } = currentPresenter('UserItem')!.getWidget({ spec: 'resources', name: 'crystal' })!;
  const shown = node.findComponents(Label).map(({ string }) => string);
  expect([crystals(), shown]).toEqual([before + 100, [String(before + 100)]]);
  expect(arrived).toHaveBeenCalledExactlyOnceWith({ spec: 'resources', name: 'crystal', amount: 100 });
});

test('at midnight, advertisements bring energy again, also in a window that is open', async () => {
  time.setNow(new Date(2026, 0, 7, 23, 59).getTime());
  await passTime(0.5);
  items.spend([items.create({ spec: 'resources', name: 'energy', amount: amountOf(items, 'energy') })]);
  items.add({ spec: 'adsLimit', name: 'energy', amount: 5 });
  await during(game.create('ActionManager').run('ShowEnergyShopWindow'));
  await playUntil(() => isOpen('EnergyBuy'));
  expect(labels()).toContain('Free again in:');
  time.setNow(new Date(2026, 0, 8, 0, 1).getTime());
  await passTime(1);
  expect(labels()).toContain('Free');
});

test('while the backend is down, the payment locks the screen, but the player can use the window with the message', async () => {
  const actions = game.create('ActionManager');
  vi.spyOn(game.create('ServiceGateway'), 'submit').mockImplementation(async () => {
    await actions.run('ShowNetworkErrorWindow', {});
    return new Promise(() => {});
  });
  await during(actions.run('DoShowInAppTabsShopWindow'));
  await playUntil(() => isOpen('Shop'));
  const shop = current()!;
  tap(buyButton(RUBIES));
  await answer('Buy');
  await playUntil(() => isOpen('NetworkError'));
  await passTime(1);
  const backdrop = game.create('BackdropManager');
  expect([current()!, shop].map((window) => backdrop.hasInput(window))).toEqual([true, false]);
});
