import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { Layout } from '#engine/layout/Layout';
import { child, near, testRoot } from '#engine/testing/world';
import { AlignByBoxComponent } from './AlignByBoxComponent';
import { AlignMiddleComponent } from './AlignMiddleComponent';
import { BindPositionComponent } from './BindPositionComponent';
import { LayoutStretchComponent, StretchComponent } from './LayoutStretchComponent';
import { StretchSizeComponent } from './SetSizeComponent';
import { NodeSideRatioGuardComponent, NodeSizeGuardComponent } from './sizeGuards';

test('a bubble follows its speaker, and is moved aside at the edge of the screen', async () => {
  const root = testRoot();
  const screen = child(root, 'screen', { width: 400, height: 400 });
  const speaker = child(child(root, 'street', { x: 100 }), 'speaker', { x: 20 });
  const tail = child(child(root, 'talk', { scale: 0.5 }), 'tail');
  const bubble = child(tail, 'bubble', { width: 200, height: 80, x: 10 });
  bubble.addComponent(AlignByBoxComponent, { positionTrigger: tail, x: { target: screen, margin: 10 } });
  tail.addComponent(BindPositionComponent, { bindNode: speaker, offset: { x: 0, y: 50 } });
  await engine.step(0);
  expect([tail.position, bubble.x]).toEqual([{ x: 240, y: 50 }, 10]);
  speaker.position = { x: 80, y: 900 };
  await engine.step(0);
  // Its middle can be at 280 at most, because the screen ends at 400, minus 20 for the margin and 100 for half of the
  // bubble.
  expect([tail.x, bubble.position]).toEqual([360, near({ x: -80, y: 0 })]);
  speaker.position = { x: 0, y: 0 };
  await engine.step(0);
  expect([tail.x, bubble.x]).toEqual([200, 10]);
});

test('a node is placed at half the distance of two others', () => {
  const root = testRoot();
  const [topPoint, bottomPoint] = [child(root, 'top', { y: 500 }), child(root, 'bottom', { y: 100 })];
  const node = child(child(root, 'room', { y: 30 }), 'node', { x: 7 });
  node.addComponent(AlignMiddleComponent, { topPoint, bottomPoint, verticalOffset: 20 });
  expect(node.position).toEqual({ x: 7, y: 150 });
  topPoint.y = 700;
  expect(node.y).toBe(250);
});

test('the parts of a row share the space that the others and the gaps leave free', () => {
  const row = child(testRoot(), 'row', { width: 500, height: 50 });
  row.addComponent(Layout, { type: 'horizontal', paddingLeft: 10, paddingRight: 10, spacingX: 5 });
  const fixed = child(row, 'fixed', { width: 80 });
  row.addComponent(LayoutStretchComponent);
  const parts = ['one', 'two'].map((name) => {
    const part = child(null, name);
    part.addComponent(StretchComponent);
    row.addChild(part);
    return part;
  });
  const widths = () => parts.map(({ width }) => width);
  expect(widths()).toEqual([195, 195]);
  fixed.active = false;
  expect([widths(), parts[1]!.x]).toEqual([[237.5, 237.5], 121.25]);
});

test('a frame has the size of its largest content', () => {
  const root = testRoot();
  const nodes = [100, 300].map((width) => child(root, 'text', { width, height: 10 }));
  const target = child(root, 'frame');
  root.addComponent(StretchSizeComponent, {
    nodes,
    target,
    side: 'both',
    dynamicMode: true,
    horizontalMargin: 20,
    verticalMargin: 8,
  });
  expect([target.width, target.height]).toEqual([260, 0]);
  nodes[0]!.width = 400;
  expect(target.width).toBe(360);
});

test.each([
  [NodeSizeGuardComponent, 'all', [200, 50], [100, 25]],
  [NodeSizeGuardComponent, 'all', [50, 200], [25, 100]],
  [NodeSizeGuardComponent, 'height', [200, 50], [400, 100]],
  [NodeSizeGuardComponent, 'width', [0, 50], [0, 50]],
  [NodeSideRatioGuardComponent, 'height', [200, 40], [40, 40]],
  [NodeSideRatioGuardComponent, 'width', [30, 40], [30, 30]],
] as const)('%o of side %s makes %j into %j', (type, side, [width, height], expected) => {
  const node = child(testRoot(), 'picture', { width: 100, height: 100 });
  node.addComponent(type, { side });
  node.setSize(width, height);
  expect([node.width, node.height]).toEqual(expected);
});
