import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { DI } from '#core/di/DI';
import { now } from '#core/time/now';
import { Button } from '#engine/controls/Button';
import { ScrollView } from '#engine/controls/ScrollView';
import { Label } from '#engine/drawing/Label';
import { toScreen } from '#engine/drawing/stage';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { finger } from '#engine/testing/finger';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { WindowManager } from '#framework/ui/windows/WindowManager';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { EntityState } from '#game/merge/modules/EntityStateMetaModule';
import { amountOf } from '#game/player/amountOf';
import { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import { buttonsFor } from '#game/testing/buttonsFor';
import { fullBoard } from '#game/testing/fullBoard';
import { openGame } from '#game/testing/openGame';
import { time } from '#system/time';
import { contentOf, productOf } from '../offers/createOfferFactory';
import { saleExchange } from '../offers/products';

let game: DI;
let windows: WindowManager;
let items: UserItemManager;
let modules: MetaModules;

beforeAll(async () => {
  time.setNow(new Date(2026, 0, 5, 12).getTime());
  // The player has reached the first level with a shop, but has too few crystals for most goods.
  game = await openGame(fullBoard({ level: 5, crystal: 39 }));
  windows = game.create('WindowManager');
  items = game.create('UserManager').getCurrentUser().items;
  modules = game.create('MetaGameManager').modules;
  await during(game.create('ActionManager').run('LoadMergeScene'));
  screen.resize({ width: 360, height: 640 });
  await passTime(0.2);
});

const current = () => windows.getCurrentWindow();
const isOpen = (key: string) => current()?.key === key && current()!.isShowed;

/** Presses a button if it is enabled. */
function tap(node: Node): void {
  const button = node.need(Button);
  if (!button.interactable) return;
  for (const click of button.clicks) void click();
  node.emit('click');
}

/** Returns a finger that taps twice a second on the place of a node, whatever stands there later. */
function tapsOn(node: Node): () => Promise<void> {
  const { x, y } = toScreen(node);
  const pixels = document.body.clientWidth / screen.visible.width;
  const place = { x: x * pixels, y: y * pixels };
  const { down, up } = finger();
  return async () => {
    await down(place);
    await passTime(0.1);
    await up(place);
    await passTime(0.4);
  };
}

/** Returns the buttons of the shop with this text, from the top. */
const buttons = (words: string) =>
  current()!
    .node.findComponents(Button)
    .filter(({ node }) => node.findComponents(Label).some(({ string }) => string === words))
    .map(({ node }) => node);

beforeEach(async () => {
  tap(scenes.current.child('Canvas/shop-button'));
  await playUntil(() => isOpen('Shop'));
});

afterEach(async () => {
  while (current()) await during(windows.closeCurrentWindow());
});

test('two quick taps bring only one free case, and its card is disabled until the next day', async () => {
  const stored = () => modules.entityPool.getEntities().filter(({ type }) => type === 'daily-case-1').length;
  const [free] = buttons('Free');
  tap(free!);
  tap(free!);
  await playUntil(() => !free!.isValid);
  const { amount } = modules.updatableOffers.getOfferData('daily_3')!;
  // The player can get another one for an advertisement.
  expect([stored(), amount, buttons('Free').length]).toEqual([1, 0, 1]);
});

test('taps that go on after the free case has been taken begin no advertisement', async () => {
  time.setNow(now() + 24 * 3_600_000);
  await during(windows.closeCurrentWindow());
  void game.create('ActionManager').run('ShowTabsShopWindow', { department: 'inGame' });
  await playUntil(() => isOpen('Shop'));
  await passTime(1);
  const showAd = vi.spyOn(game.create('AdService'), 'showAd').mockRejectedValue(undefined);
  const [free] = buttons('Free');
  const tapOn = tapsOn(free!);
  for (let i = 0; i < 3; i++) await tapOn();
  expect([free!.isValid, buttons('Free').length, showAd.mock.calls.length]).toEqual([false, 1, 0]);
  await passTime(0.5);
  await tapOn();
  expect(showAd).toHaveBeenCalledOnce();
});

test('two quick taps replace the sale only once, and a sale that ends behind another window is replaced', async () => {
  const goods = () => modules.updatableOffers.getOffersData('flashSale').map(({ entityKey }) => entityKey);
  const exchange = () => buttonsFor(saleExchange.key, current()!.node)[0]!;
  const crystals = amountOf(items, 'crystal');
  const first = goods();
  await passTime(1.5);
  tap(exchange());
  await playUntil(() => goods()[1] !== first[1]);
  tap(exchange());
  await passTime(0.2);
  expect(amountOf(items, 'crystal')).toBe(crystals - saleExchange.price);

  const second = goods();
  tap(
    current()!
      .node.findComponents(Button)
      .map(({ node }) => node)
      .filter(({ name }) => name === 'info')
      .at(-1)!,
  );
  await playUntil(() => isOpen('ItemLine'));
  time.setNow(now() + 2 * 3_600_000);
  await during(windows.closeCurrentWindow());
  await playUntil(() => isOpen('Shop'));
  expect(goods()).not.toEqual(second);
  expect(modules.updatableOffers.getTimer('flashSale')?.getTime()).toBe(7200);
  const prices = modules.updatableOffers
    .getOffers('flashSale')
    .map((offer) => String(productOf(offer)?.price));
  expect(prices.filter((price) => buttons(price).length === 0)).toEqual([]);
});

test('a player with too few crystals keeps them, reads where to get more, and returns to the same card', async () => {
  const dear = modules.updatableOffers
    .getOffers('flashSale')
    .find((offer) => productOf(offer)!.price > amountOf(items, 'crystal'))!;
  const before = amountOf(items, 'crystal');
  const view = current()!.node.need(ScrollView);
  await during(view.scrollToPart({ x: 0, y: 0 }));
  const { y } = view.offset;
  expect(y).toBeGreaterThan(0);
  tap(buttons(String(productOf(dear)!.price)).at(-1)!);
  await playUntil(() => isOpen('ItemCrystallHelp'));
  await during(windows.closeCurrentWindow());
  await playUntil(() => isOpen('Shop'));
  await passTime(0.2);
  expect([
    view.offset.y,
    amountOf(items, 'crystal'),
    items.has('entities', contentOf(dear)!.entityKey!),
  ]).toEqual([y, before, false]);
});

test('the notice about too few crystals leads to crystals alone, and a tab to all goods again', async () => {
  const { node: shop } = current()!;
  void game.create('ActionManager').run('NoCrystall');
  await playUntil(() => isOpen('ItemCrystallHelp'));
  tap(buttons('To the Shop')[0]!);
  await playUntil(() => isOpen('Shop') && !shop.isValid);
  const seen = () =>
    ['hard_currency_offer_1', 'starter_offer_1'].map((key) => buttonsFor(key, current()!.node).length);
  expect(seen()).toEqual([1, 0]);
  tap(current()!.node.child('footer').findComponents(Button)[0]!.node);
  await passTime(0.2);
  expect(seen()).toEqual([1, 1]);
});

test('an item on sale can also be bought in the window with its line', async () => {
  const [offer] = modules.updatableOffers.getOffers('flashSale');
  const { id, amount } = offer!;
  const { price, payload } = productOf(offer!)!;
  const entityKey = payload.entityKey!;
  items.charge([items.create({ spec: 'resources', name: 'crystal', amount: price })], {});
  const crystals = amountOf(items, 'crystal');
  // Otherwise, a reward for finding the item could be shown instead of the price.
  modules.entityState.addState(entityKey, EntityState.RewardedOpened);
  void game.create('ActionManager').run('ShowItemLineWindow', { entityKey });
  await playUntil(() => isOpen('ItemLine'));
  tap(buttons(String(price))[0]!);
  await playUntil(() => amountOf(items, 'crystal') < crystals);
  const stored = modules.entityPool.getEntities().map(({ type }) => type);
  const left = modules.updatableOffers.getOfferData(id)?.amount;
  expect([amountOf(items, 'crystal'), left, stored.includes(entityKey)]).toEqual([
    crystals - price,
    amount - 1,
    true,
  ]);
});

test('taps that go on after the reward for finding an item do not buy the item', async () => {
  const offer = modules.updatableOffers.getOffers('flashSale').at(-1)!;
  const entityKey = contentOf(offer)!.entityKey!;
  const { price } = productOf(offer)!;
  items.charge([items.create({ spec: 'resources', name: 'crystal', amount: 3 * price })], {});
  const crystals = amountOf(items, 'crystal');
  modules.entityState.addState(entityKey, EntityState.Opened);
  void game.create('ActionManager').run('ShowItemLineWindow', { entityKey });
  await playUntil(() => isOpen('ItemLine'));
  await passTime(0.5);
  const rewards = current()!
    .node.findComponents(Button)
    .filter(({ node }) => node.name === 'reward');
  for (const tapOn of rewards.map(({ node }) => tapsOn(node))) for (let i = 0; i < 5; i++) await tapOn();
  expect([buttons(String(price)).length, amountOf(items, 'crystal')]).toEqual([1, crystals + rewards.length]);
});

test('nothing flies for a player who leaves the store, although energy has come back meanwhile', async () => {
  const pay = vi.spyOn(FlyingRewards.prototype, 'pay');
  await during(windows.closeCurrentWindow());
  void game.create('ActionManager').run('ShowTabsShopWindow', { department: 'inApp' });
  await playUntil(() => isOpen('Shop'));
  tap(buttonsFor('hard_currency_offer_1', current()!.node)[0]!);
  const store = await playUntil(() => document.querySelector('dialog[open]'));
  items.charge([items.create({ spec: 'resources', name: 'energy', amount: 1 })]);
  [...store.querySelectorAll('button')].find(({ textContent }) => textContent === 'Cancel')!.click();
  await passTime(1);
  expect(pay).not.toHaveBeenCalled();
});

test('when the player changes the tab, the new one stretches, and the old one shrinks for a moment', async () => {
  const tabs = () => current()!.node.child('footer/departments/tabs').children.slice(1);
  tap(tabs()[0]!);
  await passTime(0.15);
  const heights = tabs().map(({ scaleY }) => scaleY);
  await passTime(0.3);
  expect([heights[0]! > 1.05, heights[1]! < 0.98, ...tabs().map(({ scaleY }) => scaleY)]).toEqual([
    true,
    true,
    1,
    1,
  ]);
});

test('on a phone in landscape format, all buttons of the shop are large enough for a thumb', async () => {
  const upright = screen.frame;
  screen.resize({ width: 844, height: 390 });
  await passTime(0.5);
  const heights = current()!
    .node.findComponents(Button)
    .map(({ node }) => node.height * node.worldMatrix().d * screen.scale);
  screen.resize(upright);
  expect(Math.min(...heights)).toBeGreaterThan(43.9);
});
