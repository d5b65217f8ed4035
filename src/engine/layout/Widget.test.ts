import { expect, test } from 'vitest';
import { engine } from '../engine';
import type { Node } from '../nodes/Node';
import { child, testRoot } from '../testing/world';
import { Widget } from './Widget';

const room = (parent: Node) => child(parent, 'room', { width: 200, height: 100 });
const shape = ({ x, y, width, height }: Node) => [x, y, width, height];

test.each<[string, Partial<Widget>, Partial<Node>, number[]]>([
  ['one edge each', { left: 10, top: 5 }, {}, [-80, 40, 20, 10]],
  ['the other edges', { right: 10, bottom: 5 }, { anchorX: 1, anchorY: 0 }, [90, -45, 20, 10]],
  ['the middle', { centerX: 7 }, { y: 3 }, [7, 3, 20, 10]],
  ['two opposite edges', { left: 10, right: 30, centerX: 0, top: 0, bottom: 0 }, {}, [-10, 0, 160, 100]],
  ['a scaled node', { left: 0, right: 0, top: 0 }, { scale: 2 }, [0, 40, 100, 10]],
  ['a mirrored node', { left: 0 }, { scaleX: -1, anchorX: 0 }, [-80, 0, 20, 10]],
  ['a room that is too small', { left: 150, right: 150 }, {}, [50, 0, 0, 10]],
])('aligns to %s, in the scene or not', (_, distances, fields, expected) => {
  const node = child(child(null, 'room', { width: 200, height: 100 }), 'node', {
    width: 20,
    height: 10,
    ...fields,
  });
  node.addComponent(Widget, distances).updateAlignment();
  expect(shape(node)).toEqual(expected);
});

test('nested nodes are aligned from the outermost in, and once or always', async () => {
  const screen = room(testRoot());
  const [once, always] = (['once', 'always'] as const).map((mode) => {
    const window = child(screen, mode);
    window.addComponent(Widget, { left: 0, right: 0, mode });
    const button = child(window, 'button', { width: 20 });
    button.addComponent(Widget, { right: 0, mode });
    return button;
  }) as [Node, Node];
  await engine.step(0.1);
  expect([once.x, always.x]).toEqual([90, 90]);

  screen.width = 300;
  always.width = 40;
  await engine.step(0.1);
  expect([once.x, always.x]).toEqual([90, 130]);

  // When other code moves the node, it stays there until a size changes, even if the widget was disabled meanwhile.
  const widget = always.getComponent(Widget)!;
  widget.enabled = false;
  always.x = 0;
  widget.enabled = true;
  await engine.step(0.1);
  expect(always.x).toBe(0);
  screen.width = 400;
  await engine.step(0.1);
  expect(always.x).toBe(180);
});

test('follows another node, and a new parent', async () => {
  const root = testRoot();
  const target = child(root, 'target', { x: 100, width: 50 });
  const [one, two] = [room(root), child(root, 'two', { width: 400 })];
  const follower = child(one, 'follower');
  follower.addComponent(Widget, { target, right: 0, mode: 'always' });
  const guest = child(one, 'guest');
  guest.addComponent(Widget, { right: 0, mode: 'always' });
  await engine.step(0.1);
  expect([follower.x, guest.x]).toEqual([125, 100]);
  two.addChild(guest);
  target.width = 70;
  await engine.step(0.1);
  expect([follower.x, guest.x]).toEqual([135, 200]);
  two.width = 500;
  await engine.step(0.1);
  expect(guest.x).toBe(250);
});
