import { expect, test } from 'vitest';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { engine } from '#engine/engine';
import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { child, testRoot } from '#engine/testing/world';
import { FlexGridComponent } from './FlexGridComponent';
import { LayoutInterfaceAnimatorComponent } from './LayoutInterfaceAnimatorComponent';
import { LayoutPreResizeComponent } from './LayoutPreResizeComponent';

test.each([
  ['rows', { x: 0, y: -50 }],
  ['columns', { x: 50, y: 0 }],
] as const)('a grid of %s keeps its lines full, and the last one in the middle', async (fillMode, place) => {
  const grid = child(null, 'rewards');
  const add = (name: string): Node => child(grid, name, { width: 30, height: 30 });
  ['a', 'b'].forEach(add);
  testRoot().addChild(grid);
  grid.addComponent(FlexGridComponent, { fillMode, rules: { spacingX: 20, spacingY: 20 } });
  const later = ['c', 'd', 'e', 'f', 'g'].map(add);
  await engine.step(0);
  const lines = grid.children.map(({ children }) => children.map(({ name }) => name).join(''));
  expect(lines).toEqual(['abc', 'def', 'g']);
  expect([grid.width, grid.height]).toEqual([130, 130]);
  expect(later.at(-1)!.placeIn(grid)).toEqual(place);
});

test('the parts of a layout appear one after another', async () => {
  const window = child(testRoot(), 'window');
  const seen: string[] = [];
  for (const name of ['head', 'body', 'foot']) {
    const part = child(window, name);
    const create = () => new FunctionAnimation(() => seen.push(name));
    part.addComponent(AnimationControllerComponent, { items: { show: { create } } });
    part.addComponent(LayoutInterfaceAnimatorComponent, { animationKey: 'show' });
  }
  const animator = window.addComponent(LayoutInterfaceAnimatorComponent, {
    animateChildren: true,
    delay: 0.1,
  });
  animator.startAnimations();
  const counts: number[] = [];
  for (const seconds of [0.01, 0.1, 0.1]) {
    await engine.step(seconds);
    counts.push(seen.length);
  }
  expect([counts, seen]).toEqual([
    [1, 2, 3],
    ['head', 'body', 'foot'],
  ]);
});

test('a row has its size as soon as something is added', () => {
  const row = child(testRoot(), 'row', { height: 50 });
  row.addComponent(Layout, {
    type: 'horizontal',
    resizeMode: 'container',
    paddingLeft: 10,
    paddingRight: 10,
    spacingX: 5,
  });
  row.addComponent(LayoutPreResizeComponent);
  const widths = [100, 50, 40].map((width) => {
    child(row, 'part', { width, height: 30 });
    return row.width;
  });
  row.children[0]!.width = 60;
  expect([...widths, row.width]).toEqual([120, 175, 220, 180]);
});
