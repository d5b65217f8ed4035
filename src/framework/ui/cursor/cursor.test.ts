import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { pathOf, Touch } from '#engine/input/Touch';
import { TouchEvent, type TouchType } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { child, testRoot } from '#engine/testing/world';
import { CursorComponent } from './CursorComponent';
import { SpineCursorComponent } from './SpineCursorComponent';

function createCursor() {
  const canvas = child(testRoot(), 'Canvas', { x: 360, y: 640 });
  const layer = child(canvas, 'layer', { x: 100, scale: 2 });
  const node = child(layer, 'cursor', { scale: 1.5 });
  const cursor = node.addComponent(CursorComponent);
  const spots = [-200, 0, 200].map((x, i) => child(canvas, `spot${i}`, { x, y: 50 })) as [Node, Node, Node];
  return { canvas, node, cursor, spots };
}

/** In steps of 1/16 s, which both fades are made of. */
async function pass(seconds: number): Promise<void> {
  for (let i = 0; i < seconds * 16; i++) await engine.step(1 / 16);
}

function touch(node: Node, ...types: TouchType[]): void {
  const finger = new Touch(1, { x: 0, y: 0 }, pathOf(node));
  for (const type of types) new TouchEvent(type, finger, [finger]).send();
}

const isSeen = (node: Node) => node.active && node.opacity > 0;

test('the cursor comes after a moment and travels along its path until it is hidden', async () => {
  const { node, cursor, spots } = createCursor();
  const [left, middle, right] = spots;
  cursor.setMovePath([[left], [], [middle, right]]);
  cursor.show();
  await pass(0.5 - 1 / 16);
  expect(node.active).toBe(false);
  await pass(0.125);
  const start = { x: -150, y: 25 };
  expect([node.opacity, node.position]).toEqual([255, start]);
  await pass(1);
  expect(node.position).toEqual({ x: 0, y: 25 });
  await pass(0.125);
  expect(isSeen(node)).toBe(false);
  left.x -= 100;
  await pass(0.5 + 0.125);
  expect([node.opacity, node.position]).toEqual([255, { x: start.x - 50, y: start.y }]);
  cursor.hide();
  await pass(0.0625);
  expect(isSeen(node)).toBe(true);
  await pass(0.0625);
  expect(node.active).toBe(false);
});

test.each<[string, (canvas: Node, spots: Node[]) => Node[]]>([
  ['is switched off', (_, [spot]) => [Object.assign(spot!, { active: false })]],
  ['was not found', () => []],
])('a cursor that has pointed elsewhere goes if its new target %s', async (_, find) => {
  const { canvas, node, cursor, spots } = createCursor();
  cursor.setMovePath([[spots[1]]]);
  cursor.show(false, 0, 0);
  await pass(0.125);
  expect(isSeen(node)).toBe(true);
  cursor.setMovePath([find(canvas, spots)]);
  cursor.show(false, 0, 0);
  await pass(0.125);
  expect(node.active).toBe(false);
});

test('the cursor waits for an item that still flies to its place', async () => {
  const { node, cursor, spots } = createCursor();
  const [item, other] = spots;
  item.touchPaused = true;
  cursor.setMovePath([[item], [other]]);
  cursor.show(false, 0, 0);
  await pass(0.5);
  expect(node.active).toBe(false);
  Object.assign(item, { x: 200, touchPaused: false });
  await pass(0.125);
  expect([isSeen(node), node.x]).toEqual([true, 50]);
});

test('a shown cursor can leave by itself; a new call of `show` keeps one that is leaving', async () => {
  const { node, cursor } = createCursor();
  cursor.show(true, 1, 0);
  await pass(1);
  expect(isSeen(node)).toBe(true);
  await pass(0.25);
  expect(node.active).toBe(false);
  cursor.show(false, 0, 0);
  await pass(0.125);
  cursor.hide();
  cursor.show(false, 0, 0);
  await pass(1);
  expect([node.active, node.opacity]).toEqual([true, 255]);
});

test('the cursor makes room for a drag, and is back after it unless it was hidden meanwhile', async () => {
  const { node, cursor, spots } = createCursor();
  const [grid, other] = spots;
  const item = child(grid, 'item');
  cursor.setInputTargets([grid]);
  cursor.show(true, 2, 0);
  await pass(0.25);
  touch(item, 'touch-start', 'touch-end');
  expect(isSeen(node)).toBe(true);
  touch(item, 'touch-start', 'touch-move');
  expect(node.active).toBe(false);
  await pass(1);
  touch(item, 'touch-end');
  await pass(0.4);
  expect(node.active).toBe(false);
  await pass(3);
  expect([node.active, node.opacity]).toEqual([true, 255]);

  touch(item, 'touch-move');
  cursor.hide();
  touch(item, 'touch-end');
  await pass(1);
  expect(node.active).toBe(false);

  cursor.setInputTargets([other]);
  cursor.setHideOnTouchStart(true);
  cursor.show(false, 0, 0);
  await pass(0.125);
  touch(item, 'touch-start');
  expect(isSeen(node)).toBe(true);
  touch(other, 'touch-start', 'touch-move', 'touch-end');
  await pass(1);
  expect(node.active).toBe(false);
});

test('when the phone is turned, the cursor goes to where its targets are now', async () => {
  const { node, cursor, spots } = createCursor();
  const [spot] = spots;
  cursor.setMovePath([[spot]]);
  cursor.show(false, 0, 0);
  await pass(0.125);
  expect(node.position).toEqual({ x: -150, y: 25 });
  const { width, height } = screen.frame;
  screen.resize({ width: height, height: width });
  spot.x = 0;
  await pass(0.125);
  expect(node.position).toEqual({ x: -50, y: 25 });
  screen.resize({ width, height });
});

test('without a scale the cursor has the one that it was loaded with', () => {
  const { node, cursor } = createCursor();
  cursor.setScale(3);
  expect(node.scale).toBe(3);
  cursor.setScale();
  expect(node.scale).toBe(1.5);
});

test('a hand is mirrored where the screen has no room for it', async () => {
  const canvas = child(testRoot(), 'Canvas', { x: 360, y: 640 });
  const node = child(canvas, 'cursor');
  const spine = child(node, 'hand').addComponent(Skeleton);
  const cursor = node.addComponent(SpineCursorComponent, { spine, reach: 100 });
  const { width, height } = screen.visible;
  const sides = [];
  for (const place of [
    { x: 0, y: 0 },
    { x: width / 2 - 50, y: 0 },
    { x: 0, y: 50 - height / 2 },
  ]) {
    cursor.setMovePath([[child(canvas, 'spot', place)]]);
    cursor.show(false, 0, 0);
    await pass(0.125);
    sides.push([spine.node.scaleX, spine.node.scaleY]);
  }
  expect(sides).toEqual([
    [1, 1],
    [-1, 1],
    [1, -1],
  ]);
});
