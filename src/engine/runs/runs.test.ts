import { expect, test, vi } from 'vitest';
import { engine } from '../engine';
import { frames } from '../frames';
import type { Vec2 } from '../geometry';
import { Node } from '../nodes/Node';
import { child, testRoot } from '../testing/world';
import { type EaseName, easings, elasticOut } from './easings';
import { Run } from './Run';
import {
  bezierTo,
  by,
  call,
  destroySelf,
  eased,
  forever,
  jumpTo,
  par,
  remove,
  repeat,
  scaleBy,
  seq,
  set,
  to,
  wait,
} from './steps';
import { Tween } from './Tween';

async function pass(count: number, dt: number): Promise<void> {
  for (let i = 0; i < count; i++) await engine.step(dt);
}

/** Whether a promise has resolved by now. */
async function isSettled(promise: Promise<void>): Promise<boolean> {
  return (await Promise.race([promise.then(() => true), Promise.resolve(false).then(() => false)])) === true;
}

test('two opposite moves at once leave the node where it was', async () => {
  const node = child(testRoot(), 'node', { x: 7 });
  node.run(by(1, { x: 100 }));
  node.run(by(1, { x: -100 }, easings.backOut));
  await pass(4, 0.3);
  expect([node.x, node.countRuns()]).toEqual([expect.closeTo(7, 6), 0]);
});

test('a tween of a detached node waits until it is attached, one without length does not', async () => {
  const root = testRoot();
  const node = new Node();
  const run = new Tween(node).add(to(1, { x: 10 })).start();
  const fade = node.run(to(0, { opacity: 0 }));
  await pass(1, 5);
  expect([node.x, node.opacity, await isSettled(fade.done)]).toEqual([0, 0, true]);
  root.addChild(node);
  await pass(1, 0.5);
  expect([node.x, run.running]).toEqual([5, true]);
  await pass(1, 0.5);
  expect([node.x, run.running]).toEqual([10, false]);
});

test('destroying a node ends its runs, and those of its components, without their last steps', async () => {
  const node = child(testRoot(), 'node');
  const last = vi.fn();
  const run = node.run(seq(wait(1), call(last)));
  await pass(1, 0.5);
  node.destroy();
  await run.done;
  await node.run(wait(1)).done;
  await pass(2, 1);
  expect(last).not.toHaveBeenCalled();
});

test.each([
  ['a move', (target: object) => new Tween(target).add(to(NaN, { x: 10 })).start().done],
  ['a pause before a move', (target: object) => new Run(target, seq(wait(NaN), set({ x: 10 }))).done],
  [
    'a step of its own',
    (target: Vec2) => new Run(target, { duration: NaN, play: () => () => (target.x = 10) }).done,
  ],
  [
    'a delay',
    (target: Vec2) => new Promise<void>((resolve) => frames.after(NaN, () => ((target.x = 10), resolve()))),
  ],
])('%s that takes 0 / 0 seconds takes none', async (_, start) => {
  const target = { x: 0, y: 0 };
  const done = start(target);
  await pass(2, 0.1);
  expect([target.x, await isSettled(done)]).toEqual([10, true]);
});

test('tags choose what stops', () => {
  const node = child(testRoot(), 'node');
  const flight = new Tween(node).add(wait(1)).start();
  const bounce = node.run(wait(1));
  const hint = node.run(forever(wait(1)), 1000);
  node.stopRuns(0);
  expect([flight, bounce, hint].map((run) => run.running)).toEqual([false, true, true]);
  expect([node.countRuns(), node.countRuns(1000), node.countRuns(0)]).toEqual([2, 1, 0]);
});

test('steps after a removal still run in the same frame', async () => {
  const root = testRoot();
  const node = child(root, 'node');
  const after = vi.fn();
  const run = node.run(seq(to(0.1, { x: 1 }), remove(), call(after), set({ name: 'gone' })));
  await pass(1, 0.1);
  await run.done;
  expect([after.mock.calls.length, node.parent, node.name]).toEqual([1, null, 'gone']);

  const other = child(root, 'other');
  await Promise.all([other.run(seq(destroySelf(), call(after))).done, pass(1, 0)]);
  expect([other.isValid, after.mock.calls.length]).toEqual([false, 1]);
});

test('a long frame runs many steps; runs that start each other take a frame each', async () => {
  const target = { x: 0 };
  const steps = vi.fn();
  new Tween(target).add(repeat(10, seq(wait(0.1), call(steps)))).start();
  await pass(1, 1);
  expect(steps).toHaveBeenCalledTimes(10);

  const seen: number[] = [];
  const chain = (left: number) =>
    void new Tween(target).add(call(() => (seen.push(left), left > 1 && chain(left - 1)))).start();
  chain(3);
  await pass(1, 0.1);
  expect(seen).toEqual([3]);
  await pass(2, 0.1);
  expect(seen).toEqual([3, 2, 1]);
});

test('time left over goes into the next step, so a loop keeps its beat', async () => {
  const target = { x: 0 };
  const run = new Tween(target).add(forever(seq(by(0.25, { x: 1 }), by(0.25, { x: 1 })))).start();
  await pass(10, 0.3);
  expect(target.x).toBeCloseTo(12);
  run.stop();

  const beat = vi.fn();
  const idle = new Tween(target).add(forever(call(beat))).start();
  await pass(3, 0.3);
  expect(beat).toHaveBeenCalledTimes(3);
  idle.stop();
});

test('steps write any object through its setters: vectors whole, colours by channel', async () => {
  const target = { size: { x: 0, y: 10 }, color: 0xff0000, last: 0, scale: { x: 1, y: 1 } };
  const tween = new Tween(target).add(
    par(to(1, { size: { x: 10, y: 20 }, color: 0x0000ff }), seq(wait(0.2), to(0.1, { last: 5 }))),
  );
  const run = tween.start();
  const { size } = target;
  await pass(1, 0.5);
  expect(target).toMatchObject({ size: { x: 5, y: 15 }, color: 0x800080, last: 5 });
  expect(size).toEqual({ x: 0, y: 10 });
  target.last = 9;
  await pass(1, 0.5);
  expect(target).toMatchObject({ size: { x: 10, y: 20 }, color: 0x0000ff, last: 9 });
  // The same steps can be played again, from the start.
  target.size = { x: 0, y: 0 };
  void tween.start();
  await pass(1, 0.5);
  expect([target.size, run.running]).toEqual([{ x: 5, y: 10 }, false]);
});

test('a setter hears of the start of a change too', async () => {
  const material = { set: vi.fn(), get time() { return 0; }, set time(value) { this.set(value); } }; // prettier-ignore
  void new Tween(material).add(to(1, { time: 1 })).start();
  await pass(2, 0.5);
  expect(material.set.mock.calls).toEqual([[0], [0.5], [1]]);
});

test('on a node, scale and position stand for their parts', async () => {
  const node = child(testRoot(), 'node', { scaleX: 2, scaleY: -1 });
  node.run(scaleBy(1, 3));
  node.run(bezierTo(1, { x: 0, y: 8 }, { x: 8, y: 8 }, { x: 8, y: 0 }));
  await pass(1, 0.5);
  expect(node.position).toEqual({ x: 4, y: 6 });
  await pass(1, 0.5);
  expect([node.scaleX, node.scaleY, node.x]).toEqual([6, -3, 8]);
  node.run(jumpTo(1, { x: 0, y: 0 }, 40));
  await pass(1, 0.5);
  expect(node.position).toEqual({ x: 4, y: 40 });
  await pass(1, 0.5);
  node.run(to(0.5, { scale: 1, position: { x: 1, y: 2 } }));
  await pass(1, 0.5);
  expect([node.scaleX, node.scaleY, node.position]).toEqual([1, 1, { x: 1, y: 2 }]);
});

test('an easing over a sequence may overshoot and turn back', async () => {
  const target = { x: 0 };
  const swing = (t: number) => (t < 0.5 ? 3 * t : 2 - t);
  new Tween(target).add(eased(swing, seq(by(1, { x: 10 }), by(1, { x: 10 })))).start();
  const seen: number[] = [];
  for (let i = 0; i < 4; i++) {
    await engine.step(0.5);
    seen.push(target.x);
  }
  expect(seen.map(Math.round)).toEqual([15, 30, 25, 20]);
});

test.each(Object.keys(easings) as EaseName[])('%s begins at 0 and ends at 1', (name) => {
  expect([easings[name](0), easings[name](1)]).toEqual([expect.closeTo(0, 2), expect.closeTo(1, 9)]);
});

test.each([
  ['quadIn', 0.5, 0.25],
  ['cubicInOut', 0.25, 0.0625],
  ['sineOut', 0.5, Math.SQRT1_2],
  ['backIn', 0.5, -0.0876975],
  ['bounceOut', 0.5, 0.765625],
  ['expoOut', 0.1, 0.5],
] as const)('%s at %f', (name, at, value) => {
  expect(easings[name](at)).toBeCloseTo(value, 6);
});

test('an elastic curve swings with its period', () => {
  expect(elasticOut(1)(0.25)).toBeCloseTo(1);
  expect(elasticOut(1)(0.5)).toBeCloseTo(1 + 2 ** -5);
});
