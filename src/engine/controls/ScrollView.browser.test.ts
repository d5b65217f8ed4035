import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { time } from '#system/time';
import { engine } from '../engine';
import type { Node } from '../nodes/Node';
import { finger } from '../testing/finger';
import { block, openPicture } from '../testing/picture';
import { ScrollView } from './ScrollView';

const world = openPicture();
let list: Node;
let content: Node;
let view: ScrollView;

beforeEach(() => {
  time.setNow(1000);
  list = block(world.root, 0x333333, { x: 100, y: 150, width: 100, height: 100 });
  content = block(list, 0xff0000, { width: 100, height: 300 });
  view = list.addComponent(ScrollView, { content });
});
afterEach(() => time.setNow(null));

/** Drags upwards, one event each 10 ms. */
async function drag(...places: number[]) {
  const { down, move, up } = finger();
  await down({ x: 100, y: places[0]! });
  for (const y of places.slice(1)) {
    time.setNow(time.now() + 10);
    await move({ x: 100, y });
  }
  return () => up({ x: 100, y: places.at(-1)! });
}

test('the content begins at its top left, whatever its anchor, and stays within its bounds', () => {
  const top = () => content.box().y + content.box().height;
  expect([view.offset, view.maxOffset, top()]).toEqual([{ x: 0, y: 0 }, { x: 0, y: 200 }, 50]);
  void view.scrollTo({ x: 40, y: 60 });
  expect([view.offset, top()]).toEqual([{ x: 0, y: 60 }, 110]);
  // The offset stays the same when the content grows.
  content.height = 500;
  content.anchorY = 0;
  expect([view.offset.y, top()]).toEqual([60, 110]);
  void view.scrollToPart({ x: 0, y: 0 });
  expect(view.offset.y).toBe(400);
  content.height = 150;
  expect([view.offset.y, top()]).toEqual([50, 100]);
  // Moved by other code, such as a widget.
  content.y += 20;
  expect(view.offset.y).toBe(70);
});

test('every scroll resolves and is announced, in a later frame', async () => {
  const ended = vi.fn();
  list.on('scroll-ended', ended);
  const replaced = view.scrollTo({ x: 0, y: 100 }, 1);
  const idle = view.scrollTo({ x: 0, y: 0 });
  await replaced;
  expect(ended).not.toHaveBeenCalled();
  await engine.step(0.1);
  await idle;
  expect(ended).toHaveBeenCalledTimes(2);

  // When it is disabled, only the player cannot scroll.
  view.enabled = false;
  const scroll = view.scrollTo({ x: 0, y: 999 }, 1);
  await engine.step(0.5);
  expect([view.scrolling, view.offset.y > 100, view.offset.y < 200]).toEqual([true, true, true]);
  await (
    await drag(100, 150)
  )();
  await engine.step(0.5);
  await scroll;
  expect([view.scrolling, view.offset.y]).toEqual([false, 200]);

  const last = view.scrollTo({ x: 0, y: 0 }, 1);
  list.destroy();
  await last;
});

test('a flick drifts on and slows down, a touch stops it, and a finger that has rested flicks nothing', async () => {
  const scrolled = vi.fn();
  view.scrolled.push(scrolled);
  await (
    await drag(110, 125, 130, 135)
  )();
  const { y } = view.offset;
  const steps = [];
  for (let i = 0; i < 3; i++) {
    const before = view.offset.y;
    await engine.step(0.05);
    steps.push(view.offset.y - before);
  }
  expect(y).toBe(25);
  expect(steps[0]).toBeGreaterThan(steps[1]!);
  expect(steps[1]).toBeGreaterThan(steps[2]!);
  expect(steps[2]).toBeGreaterThan(1);
  expect(scrolled).toHaveBeenCalledTimes(6);

  const { tap } = finger();
  await tap({ x: 100, y: 150 });
  const { y: stopped } = view.offset;
  const release = await drag(110, 125, 130);
  time.setNow(time.now() + 200);
  await release();
  await engine.step(0.5);
  expect([view.offset.y, view.scrolling]).toEqual([stopped + 20, false]);
});

test('two fingers scroll together, until the last one has left', async () => {
  const [one, two] = [finger(1), finger(2)];
  const each = async (act: 'down' | 'move', y: number) => {
    await one[act]({ x: 80, y });
    await two[act]({ x: 120, y });
  };
  await each('down', 110);
  await each('move', 125);
  const { y } = view.offset;
  await each('move', 145);
  expect(view.offset.y - y).toBe(20);
  await one.up({ x: 80, y: 145 });
  expect(view.scrolling).toBe(true);
  time.setNow(time.now() + 200);
  await two.up({ x: 120, y: 145 });
  expect(view.scrolling).toBe(false);
});

test('the wheel scrolls, and a list that lies on its side too', async () => {
  const canvas = engine.renderer!.canvas;
  const { left, bottom } = canvas.getBoundingClientRect();
  const turn = (deltaY: number) =>
    canvas.dispatchEvent(new WheelEvent('wheel', { deltaY, clientX: left + 100, clientY: bottom - 150 }));
  turn(30);
  expect(view.offset.y).toBe(30);
  turn(-100);
  expect(view.offset.y).toBe(0);
  Object.assign(view, { horizontal: true, vertical: false });
  content.width = 400;
  turn(30);
  expect(view.offset).toEqual({ x: 30, y: 0 });
});
