import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { nodeOf } from '#board/view/nodeOf';
import type { DI } from '#core/di/DI';
import { ScrollView } from '#engine/controls/ScrollView';
import { Label } from '#engine/drawing/Label';
import { toScreen } from '#engine/drawing/stage';
import { errors } from '#engine/errors';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { finger } from '#engine/testing/finger';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import type { WindowManager } from '#framework/ui/windows/WindowManager';
import { keyed } from '#game/actions/scenarios/targets';
import { amountOf } from '#game/player/amountOf';
import { EnergyPackConfig } from '#game/player/EnergyPackConfig';
import { productOf } from '#game/shop/offers/createOfferFactory';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { time } from '#system/time';
import { InventoryNewSlotComponent } from './inventory/InventorySlotViewComponent';
import { MergeSceneComponent } from './MergeSceneComponent';

const cells = Array.from({ length: 63 }, (_, i): [string, string] => [
  `${Math.floor(i / 7)}:${i % 7}`,
  ['shipping-antiques-9', 'chest-1', 'shipping-antiques-8', 'chest-1'][i] ?? 'tool-box-6',
]);
let game: DI;
let windows: WindowManager;

beforeAll(async () => {
  // The first test needs a player without energy, which comes back after two minutes.
  time.setNow(time.now());
  game = await openGame(storeWith(Object.fromEntries(cells), {}, { level: 5, crystal: 500, energy: 0 }));
  windows = game.create('WindowManager');
  await during(game.create('ActionManager').run('LoadMergeScene'));
  await passTime(1);
});

afterEach(async () => {
  time.setNow(null);
  while (windows.getCurrentWindow()) await during(windows.closeCurrentWindow());
  await passTime(0.5);
});

/** Returns the position of a node in pixels of the page. */
function place(node: Node): Vec2 {
  const { x, y } = toScreen(node);
  const pixels = document.body.clientWidth / screen.visible.width;
  return { x: x * pixels, y: y * pixels };
}

test('taps that go on while a window opens buy nothing, but all others count at once', async () => {
  const open = () => during(game.create('ActionManager').run('ShowEnergyShopWindow'));
  await open();
  const button = place(keyed('buyButton', windows.getCurrentWindow()!.node)[0]!);
  const { items } = game.create('UserManager').getCurrentUser();
  const { tap } = finger();
  for (const pause of [0.5, 0.2]) {
    await during(windows.closeCurrentWindow());
    await passTime(1);
    const tapOn = async () => {
      await tap(button);
      await passTime(pause);
    };
    // There is no energy left for the generator.
    while (!windows.getCurrentWindow()) await tapOn();
    for (let time = 0; time < 1.5; time += pause) await tapOn();
    expect(amountOf(items, 'crystal')).toBe(500);
  }
  await during(windows.closeCurrentWindow());
  await tap({ x: button.x, y: button.y - 200 });
  await open();
  await passTime(0.3);
  await tap(button);
  await playUntil(() => !windows.getCurrentWindow());
  expect(amountOf(items, 'crystal')).toBe(500 - EnergyPackConfig.prices[0]);
});

test('quick taps that begin before a new window listens press its button once it does', async () => {
  const actions = game.create('ActionManager');
  await during(actions.run('ShowEnergyShopWindow'));
  const button = place(keyed('buyButton', windows.getCurrentWindow()!.node)[0]!);
  await during(windows.closeCurrentWindow());
  await passTime(1);
  void actions.run('ShowEnergyShopWindow');
  await passTime(0.4);
  for (let taps = 0; taps < 5; taps++) {
    await finger().tap(button);
    await passTime(0.2);
  }
  // It closes after the purchase.
  expect(windows.getCurrentWindow()?.key).toBeUndefined();
});

test('taps that go on while a window comes up over another one do not press its button', async () => {
  const actions = game.create('ActionManager');
  await during(actions.run('ShowEnergyShopWindow'));
  void actions.run('NoCrystall');
  await passTime(2);
  const labels = windows.getCurrentWindow()!.node.findComponents(Label);
  const button = place(labels.find(({ string }) => string === 'To the Shop')!.node);
  const { tap } = finger();
  for (const pause of [0.5, 0.2]) {
    await during(windows.closeCurrentWindow());
    await passTime(1);
    await tap(button);
    void actions.run('NoCrystall');
    for (let time = 0; time < 1.5; time += pause) {
      await passTime(pause);
      await tap(button);
    }
    expect(windows.getCurrentWindow()?.key).toBe('ItemCrystallHelp');
  }
});

test('taps that go on while a window opens can close it', async () => {
  const open = () => game.create('ActionManager').run('DoShowInGameTabsShopWindow');
  await during(open());
  const close = place(windows.getCurrentWindow()!.buttonClose!);
  await during(windows.closeCurrentWindow());
  const { tap } = finger();
  await tap(close);
  await passTime(0.05);
  void open();
  for (let taps = 0; taps < 2; taps++) {
    await passTime(0.5);
    await tap(close);
  }
  await passTime(0.1);
  expect(windows.getCurrentWindow()).toBeNull();
});

/** Selects an item of the first row. Returns the place of the button that the panel then shows. */
async function select(col: number, name: string): Promise<Vec2> {
  const { game: board, beside } = scenes.current.need(MergeSceneComponent);
  const item = nodeOf(board.world.grids[0]!.getCell(0, col)!.getEntity()!)!;
  const button = beside.panel.node.child(name);
  while (!button.active) {
    await finger().tap(place(item));
    await passTime(0.7);
  }
  return place(button);
}

test('several quick taps on "Sell" are one sale, also for the statistics', async () => {
  const button = await select(0, 'sale-button');
  const { tap } = finger();
  const log = vi.spyOn(game.create('AnalyticsService'), 'logEvent').mockResolvedValue(null);
  for (let taps = 0; taps < 3; taps++) {
    await tap(button);
    await passTime(0.2);
  }
  const told = log.mock.calls.flatMap(([event, data]) => (event === 'screen_action' ? [data?.action] : []));
  expect(told).toEqual(['entity_info_sale_button', 'sale_item']);
});

test('going on to the next item right after a sale does not undo it, but quick taps on "Undo" do', async () => {
  const button = await select(2, 'sale-button');
  const { tap } = finger();
  const { world } = scenes.current.need(MergeSceneComponent).game;
  const [sold, next] = [2, 4].map((col) => world.grids[0]!.getCell(0, col)!);
  // The board does not hear the second tap. "Undo" then stands in the place of "Sell".
  for (const point of [button, place(nodeOf(next!.getEntity()!)!), button]) {
    await tap(point);
    await passTime(0.4);
  }
  expect(sold!.getEntity()).toBeNull();
  for (let taps = 0; taps < 8; taps++) {
    await tap(button);
    await passTime(0.2);
  }
  expect(sold!.getEntity()).not.toBeNull();
});

test.each([
  // The last tap comes before a second has passed: after exactly one, rounding would decide.
  { col: 1, taps: 3, pause: 0.45 },
  { col: 3, taps: 12, pause: 0.2 },
])('$taps taps after a chest has been activated do not pay for its opening', async ({ col, taps, pause }) => {
  const button = await select(col, 'activate-button');
  const { tap } = finger();
  const { items } = game.create('UserManager').getCurrentUser();
  const before = amountOf(items, 'crystal');
  for (let i = 0; i < taps; i++) {
    await tap(button);
    await passTime(pause);
  }
  const { panel } = scenes.current.need(MergeSceneComponent).beside;
  expect([panel.unlock.node.active, amountOf(items, 'crystal')]).toEqual([true, before]);
  await passTime(0.3);
  await tap(button);
  await passTime(0.1);
  expect(amountOf(items, 'crystal')).toBeLessThan(before);
});

test('a tap on the board buys no place in the bag if the offer comes up under the finger', async () => {
  const { items } = game.create('UserManager').getCurrentUser();
  const offer = scenes.current.findComponent(InventoryNewSlotComponent)!;
  const tapAfter = async (seconds: number) => {
    await passTime(1);
    void offer.show();
    await passTime(seconds);
    await finger().tap(place(offer.button.node));
    await passTime(1);
    return amountOf(items, 'crystal');
  };
  // The first place costs nothing.
  const before = await tapAfter(1);
  expect(await tapAfter(0.3)).toBe(before);
  expect(await tapAfter(1)).toBeLessThan(before);
});

test('several quick taps in the shop buy one piece, and a slower one buys the next', async () => {
  await during(game.create('ActionManager').run('DoShowInGameTabsShopWindow'));
  const shop = windows.getCurrentWindow()!.node;
  await during(shop.need(ScrollView).scrollToPart({ x: 0, y: 0 }));
  await passTime(0.5);
  const { price } = productOf(
    game
      .create('MetaGameManager')
      .modules.updatableOffers.getOffers('flashSale')
      .find(({ amount }) => amount > 1)!,
  )!;
  const words = shop.findComponents(Label).findLast(({ string }) => string === String(price))!;
  const button = place(words.node);
  const { items } = game.create('UserManager').getCurrentUser();
  const before = amountOf(items, 'crystal');
  const { tap } = finger();
  const spent: number[] = [];
  const quick = Array.from({ length: 12 }, () => 0.2);
  for (const pause of [...quick, 0.5, 0.5]) {
    await tap(button);
    await passTime(pause);
    spent.push(before - amountOf(items, 'crystal'));
  }
  expect(spent).toEqual([...quick.map(() => price), price, 2 * price]);
});

test('an item that is dragged while a window opens returns to a cell and can be tapped', async () => {
  const { game: board } = scenes.current.findComponent(MergeSceneComponent)!;
  const item = nodeOf(board.world.grids[0]!.getCell(4, 3)!.getEntity()!)!;
  const home = item.position;
  const { x, y } = place(item);
  const { down, move, up } = finger(2);
  await down({ x, y });
  for (const step of [10, 20, 30]) await move({ x: x + step, y });
  expect(item.x).toBeGreaterThan(home.x);
  await during(game.create('ActionManager').run('CoinHelpWindow'));
  await up({ x: x + 30, y });
  await passTime(0.5);
  expect(item.position).toEqual(home);
});

test('who turns round at the door, a finger still on the board, comes home without an error', async () => {
  const report = vi.spyOn(errors, 'report').mockReturnValue();
  const actions = game.create('ActionManager');
  const { down, move, up } = finger(3);
  const grid = place(scenes.current.findComponent(MergeSceneComponent)!.grid.node);
  await down(grid);
  await move({ x: grid.x + 30, y: grid.y });
  const home = actions.run('LoadMainScene');
  await passTime(0.1);
  await up(grid);
  await during(home);
  await during(Promise.all([actions.run('LoadMergeScene'), actions.run('LoadMainScene')]));
  expect([scenes.current.name, report.mock.calls]).toEqual(['Main', []]);
});
