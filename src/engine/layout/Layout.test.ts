import { expect, test } from 'vitest';
import { engine } from '../engine';
import type { Node } from '../nodes/Node';
import { child, testRoot } from '../testing/world';
import { Layout } from './Layout';

const SIZE = { width: 10, height: 10 };

function column(parent: Node | null, count: number, fields: Partial<Layout> = {}): Node {
  const node = child(parent, 'column', { anchorY: 1 });
  node.addComponent(Layout, { type: 'vertical', resizeMode: 'container', ...fields });
  for (let i = 0; i < count; i++) child(node, `${i}`, SIZE);
  return node;
}

const heights = (node: Node) => node.children.map(({ y }) => y);

test('every change that matters is laid out before the drawing', async () => {
  const node = column(testRoot(), 3);
  const [first, second] = node.children as [Node, Node];
  const layout = node.getComponent(Layout)!;
  const changes: [() => void, number, number[]][] = [
    [() => undefined, 30, [-5, -15, -25]],
    [() => (layout.spacingY = 2), 34, [-5, -17, -29]],
    [() => (second.height = 20), 44, [-5, -22, -39]],
    [() => (first.active = false), 32, [-5, -10, -27]],
    [() => (second.siblingIndex = 2), 32, [-5, -5, -22]],
    [() => first.destroy(), 32, [-5, -22]],
    [() => (node.anchorY = 0), 32, [27, 10]],
    [() => (layout.enabled = false), 32, [27, 10]],
    [() => second.destroy(), 32, [27]],
    [() => (layout.enabled = true), 10, [5]],
    [() => node.destroyChildren(), 10, []],
  ];
  for (const [change, height, places] of changes) {
    change();
    await engine.step(0.1);
    expect([node.height, heights(node)], String(change)).toEqual([height, places]);
  }
});

test('layouts far down are done first, in one frame', async () => {
  let top = column(null, 1);
  const bottom = top;
  for (let depth = 0; depth < 15; depth++) {
    const above = column(null, 1);
    above.addChild(top);
    top = above;
  }
  testRoot().addChild(top);
  await engine.step(0.1);
  expect(top.height).toBe(160);
  child(bottom, 'new', SIZE);
  await engine.step(0.1);
  expect(top.height).toBe(170);
});

test('a call lays out at once, what waits below included, without any scene', () => {
  const outer = column(null, 1);
  const inner = column(outer, 2);
  const flying = column(outer, 1);
  const update = () => outer.getComponent(Layout)!.updateLayout();
  update();
  expect([outer.height, inner.y]).toEqual([40, -10]);

  // Nothing has changed in this layout, so a child that other code moves stays there.
  flying.children[0]!.y = 99;
  inner.destroyChildren();
  child(inner, 'new', SIZE);
  update();
  expect([inner.height, outer.height, heights(flying)]).toEqual([10, 30, [99]]);
});

test('a guard has the last word on the size, once', async () => {
  const node = column(testRoot(), 3);
  const sizes: number[] = [];
  node.on('size', () => {
    sizes.push(node.height);
    node.height = Math.min(node.height, 20);
  });
  await engine.step(0.1);
  await engine.step(0.1);
  expect(sizes).toEqual([30, 20]);
  expect(heights(node)).toEqual([-5, -15, -25]);
});

test('a listener that lays out again from within a layout gets its way', async () => {
  const node = column(testRoot(), 2);
  node.once('size', () => {
    node.children[0]!.height = 4;
    child(node, 'late', SIZE);
    node.getComponent(Layout)!.updateLayout();
  });
  await engine.step(0.1);
  expect([node.height, heights(node)]).toEqual([24, [-2, -9, -19]]);
});
