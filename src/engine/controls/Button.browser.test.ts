import { expect, test, vi } from 'vitest';
import { Sprite } from '../drawing/Sprite';
import type { TouchEvent } from '../input/TouchEvent';
import type { Node } from '../nodes/Node';
import { finger } from '../testing/finger';
import { block, openPicture } from '../testing/picture';
import { Button } from './Button';
import { ScrollView } from './ScrollView';

const world = openPicture();
const middle = { x: 50, y: 50 };

function build(parent: Node) {
  const node = block(parent, 0xffffff, { x: 50, y: 50, width: 40, height: 40 });
  const click = vi.fn();
  const button = node.addComponent(Button, { clicks: [click] });
  const shade = () => node.getComponent(Sprite)!.shade;
  return { node, button, click, shade };
}

test('a click is a touch that starts and ends on a willing button, and nothing above it hears of any', async () => {
  const window = block(world.root, 0, { width: 400, height: 600 });
  const heard = vi.fn();
  for (const type of ['touch-start', 'touch-end', 'touch-cancel']) window.on(type, heard);
  const { node, button, click, shade } = build(window);
  const order: string[] = [];
  click.mockImplementation(() => order.push('clicks'));
  node.on('before-click', () => order.push('before-click'));
  node.on('click', () => order.push('click'));
  const { tap, down, up } = finger();
  await tap(middle);
  expect(order).toEqual(['before-click', 'clicks', 'click']);

  await down(middle);
  expect(shade()).toBeLessThan(0xffffff);
  await up({ x: 90, y: 50 });
  expect([shade(), node.color, node.scale]).toEqual([0xffffff, 0xffffff, 1]);
  await down(middle);
  button.interactable = false;
  expect([shade(), node.getComponent(Sprite)!.grey]).toEqual([0xffffff, true]);
  await up(middle);
  await tap(middle);
  expect(click).toHaveBeenCalledTimes(1);
  expect(heard).not.toHaveBeenCalled();

  button.enabled = false;
  await tap(middle);
  expect(heard).toHaveBeenCalledTimes(2);
});

test('a second finger does not take a button from the first', async () => {
  const { click, shade } = build(world.root);
  const [one, two] = [finger(1), finger(2)];
  await one.down(middle);
  await two.tap(middle);
  expect([click.mock.calls.length, shade() < 0xffffff]).toEqual([0, true]);
  await one.up(middle);
  expect([click.mock.calls.length, shade()]).toEqual([1, 0xffffff]);
});

test('an end that is kept from the button ends its pressed look without a click', async () => {
  const { click, shade } = build(world.root);
  world.root.on('touch-end', (event: TouchEvent) => event.stopPropagation(), undefined, true);
  const { tap } = finger();
  await tap(middle);
  expect([shade(), click.mock.calls.length]).toEqual([0xffffff, 0]);
});

test('a drag that begins on a button scrolls the list and clicks nothing; a tap on it scrolls nothing', async () => {
  const list = block(world.root, 0x333333, { x: 50, y: 50, width: 100, height: 100 });
  const content = block(list, 0, { width: 100, height: 300 });
  const view = list.addComponent(ScrollView, { content });
  const { node, click } = build(content);
  node.position = { x: 0, y: 100 };
  const bubbled = vi.fn();
  for (const type of ['touch-move', 'touch-end', 'touch-cancel']) world.root.on(type, bubbled);
  const { tap, down, move, up } = finger();
  await tap(middle);
  expect([click.mock.calls.length, view.offset.y]).toEqual([1, 0]);
  await down(middle);
  await move({ x: 50, y: 60 });
  expect(view.offset.y).toBe(0);
  await move({ x: 50, y: 75 });
  await move({ x: 50, y: 90 });
  await up({ x: 50, y: 90 });
  expect([click.mock.calls.length, view.offset.y]).toEqual([1, 30]);
  expect(bubbled).not.toHaveBeenCalled();
});
