import { expect, test } from 'vitest';
import type { DI } from '#core/di/DI';
import { Button } from '#engine/controls/Button';
import { seenMatrix, stage } from '#engine/drawing/stage';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { type HolderName, SceneComponent } from '#framework/scenes/SceneComponent';
import type { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { boardTournamentWidget, tournamentWidget } from '#game/events/widgets/eventWidgets.prefab';
import { IndicatorComponent } from '#game/kit/indicators/IndicatorComponent';
import { OfferWidgetViewComponent } from '#game/shop/widgets/OfferWidgetViewComponent';
import { fullBoard } from '#game/testing/fullBoard';
import { openGame } from '#game/testing/openGame';
import { PLAYER } from '#game/testing/storeWith';
import { time } from '#system/time';

/** Opens the game of a player with many items, on a day of the coin event. */
async function wealthyPlayer() {
  time.setNow(Date.UTC(2026, 0, 7, 12));
  const store = fullBoard();
  const amounts = { level: 10, coin: 123_456, crystal: 98_765, energy: 57 };
  const saved = {
    'user.items': Object.entries(amounts).map(([name, amount]) => ({ spec: 'resources', name, amount })),
    'user.settings': { locale: 'ru' },
    'meta.common.tasks': { base: { day: 2, isStarted: true, ids: [] }, delivery: { id: 1, isStarted: true } },
    'meta.common.moneyDash': { currentState: 'active', states: {} },
  };
  const texts = Object.entries(saved).map(([key, value]) => [`${PLAYER}.${key}`, JSON.stringify(value)]);
  await store.write(new Map(texts as [string, string][]));
  return store;
}

const pathOf = ({ name, parent }: Node): string =>
  parent && parent.name !== 'Canvas' ? `${pathOf(parent)}/${name}` : name;

/** Returns the visible rectangle of a node, in pixels from the lower left corner of the screen. */
function boxOf(node: Node) {
  const { width, height, anchorX, anchorY } = node;
  const matrix = seenMatrix(node);
  const low = matrix.apply({ x: -anchorX * width, y: -anchorY * height });
  const high = matrix.apply({ x: (1 - anchorX) * width, y: (1 - anchorY) * height });
  const { scale } = screen;
  return { left: low.x * scale, bottom: low.y * scale, right: high.x * scale, top: high.y * scale };
}

/** The smallest size of a button for a thumb, in pixels. On screens lower than 360 pixels, everything is smaller. */
const thumb = () => 40 * Math.min(1, screen.frame.height / 360);
/** The area that can be touched is larger than the visible button by this many pixels. */
const EDGE = 4;

/**
 * Returns what is wrong with the buttons of the interface. It leaves out the map, the board and the list of guests,
 * since these can be scrolled.
 */
function faults(): string[] {
  const { width, height } = screen.frame;
  const buttons = [...stage.fromTop()]
    .filter((node) => node.getComponent(Button)?.enabled && !/^(tiledmap|grid|orders)/.test(pathOf(node)))
    .map((node) => ({ path: pathOf(node), ...boxOf(node) }))
    // Some buttons are outside of the screen until they are needed.
    .filter(({ left, right, bottom, top }) => right > 0 && top > 0 && left < width && bottom < height);
  expect(buttons.length).toBeGreaterThan(7);
  return buttons.flatMap(({ path, left, right, bottom, top }, i) => {
    const isSmall = Math.min(right - left, top - bottom) < thumb();
    const isCut = Math.min(left, bottom, width - right, height - top) < -EDGE;
    const covered = buttons
      .slice(i + 1)
      .filter((other) => Math.min(right, other.right) - Math.max(left, other.left) > EDGE)
      .filter((other) => Math.min(top, other.top) - Math.max(bottom, other.bottom) > EDGE);
    return [
      ...(isSmall ? [`${path} is small`] : []),
      ...(isCut ? [`${path} is cut`] : []),
      ...covered.map((other) => `${path} lies over ${other.path}`),
    ];
  });
}

async function expectRoom(): Promise<void> {
  const found: Record<string, string[]> = {};
  for (const [width, height] of [
    [360, 640],
    [390, 844],
    [1280, 720],
    [640, 360],
    // A phone held across, below the browser's address bar.
    [740, 304],
    [844, 390],
    [1280, 800],
    [1024, 768],
    [360, 640],
  ] as const) {
    screen.resize({ width, height });
    await passTime(0.3);
    // Some parts are placed only when they are drawn.
    await engine.step(0);
    const here = faults();
    if (here.length > 0) found[`${width}x${height}`] = here;
  }
  expect(found).toEqual({});
}

const place = (holder: HolderName, widget: Node) =>
  scenes.current.need(SceneComponent).getHolder(holder)!.addChild(widget);

/** The widgets of events disappear while a window is open, and return after it has closed. */
async function expectStepBack(game: DI): Promise<void> {
  const windows = game.create('WindowManager');
  const [widget] = scenes.current.findComponents(OfferWidgetViewComponent);
  const isSeen = () => boxOf(widget!.node).right > 0;
  expect(isSeen()).toBe(true);
  void game.create('ActionManager').run('ShowTaskWindow');
  await playUntil(() => windows.getCurrentWindow() && !isSeen());
  void windows.close(windows.getCurrentWindow()!);
  await playUntil(() => !windows.getCurrentWindow() && isSeen());
}

/** Pictures of the story hang from a node, which must not be above the upper edge of a low screen. */
async function expectWholePictures(): Promise<void> {
  screen.resize({ width: 640, height: 360 });
  await passTime(0.1);
  expect(boxOf(scenes.current.child('Canvas/scenario/illustration')).top).toBeLessThan(360);
}

/** Marks on the map have the look for "ready" while the player can pay for their tasks. */
function expectMarks(game: DI): void {
  const map = scenes.current.child('Canvas/tiledmap');
  const ready = () => map.findComponents(IndicatorComponent).map((mark) => mark.isShown());
  const coins = game
    .create('UserManager')
    .getCurrentUser()
    .items.get('resources', 'coin') as CountableUserItem;
  const { amount } = coins;
  expect(ready()).toEqual([true, true]);
  coins.amount = 30;
  expect(ready().sort()).toEqual([false, true]);
  coins.amount = amount;
}

test('house and board have enough space for all events on every screen, even after it was turned', async () => {
  document.body.style.cssText = 'margin: 0; width: 360px; height: 640px';
  const game = await openGame(await wealthyPlayer());
  const { modules } = game.create('MetaGameManager');
  expect(modules.moneyDash.getCurrentStateKey()).toBe('active');
  const offers = () => scenes.current.findComponents(OfferWidgetViewComponent);
  await playUntil(() => offers().length === 3);
  const windows = game.create('WindowManager');
  // Two of the offers open by themselves, one after the other.
  for (let seen = 0; seen < 2; seen++) {
    await playUntil(() => windows.getCurrentWindow()?.isShowed);
    await during(windows.closeCurrentWindow());
  }
  await passTime(1);
  for (const offer of offers()) void offer.show(false);
  place('events', tournamentWidget.build());
  await expectRoom();
  expectMarks(game);
  await expectStepBack(game);
  await expectWholePictures();
  await during(game.create('ActionManager').run('LoadMergeScene'));
  await expectRoom();
  // Two events have a side of their own.
  place('events', boardTournamentWidget.build());
  await expectRoom();
});
