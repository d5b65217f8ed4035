import { afterEach, expect, test, vi } from 'vitest';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import type { Tween } from '#engine/runs/Tween';
import { child, near, testRoot } from '#engine/testing/world';
import { setRandom } from '#system/random';
import { DropAnimation } from './appearances';
import { MoveAnimation } from './flights';
import { AcceptAnimation, BounceAnimation, JellyJumpAnimation } from './gestures';
import { TweenBuilder } from './TweenBuilder';
import { WiggleComponent } from './WiggleComponent';

afterEach(() => setRandom());

type Look = Partial<Pick<Node, 'x' | 'y' | 'scaleX' | 'scaleY' | 'angle' | 'opacity'>>;

/** A moment of an animation, and the look of the node at that moment. */
type Picture = readonly [time: number, look: Look];

async function expectFilm(tween: Tween, node: Node, film: readonly Picture[]): Promise<void> {
  tween.start();
  let now = 0;
  for (const [time, look] of film) {
    await engine.step(time - now);
    now = time;
    const { x, y, scaleX, scaleY, angle, opacity } = node;
    expect({ x, y, scaleX, scaleY, angle, opacity }, `at ${time}`).toMatchObject(near(look));
  }
}

test.each<[string, (node: Node) => Tween, readonly Picture[]]>([
  [
    'the goal of a flight gives way and springs back',
    (node) => new AcceptAnimation(node),
    [
      [0.03, { scaleX: 0.8, scaleY: 0.8 }],
      [0.3, { scaleX: 1, scaleY: 1 }],
    ],
  ],
  [
    'a node bounces around its size, each time as long',
    (node) => new BounceAnimation(node, { duration: 1.5, bounceCount: 2 }),
    [1.1, 0.95, 1.05, 0.95, 1.05, 1].map((scaleX, i) => [0.25 * (i + 1), { scaleX }]),
  ],
  [
    'a node jumps like jelly, and grows from nothing meanwhile',
    (node) => new JellyJumpAnimation(node, { duration: 1, scaleIn: true }),
    [
      [0, { scaleX: 0 }],
      [0.176, { scaleX: 1.04, scaleY: 0.94, y: 0 }],
      [0.451, { scaleX: 0.96, scaleY: 1.06, y: 20 }],
      [0.686, { scaleX: 1.04, y: 0 }],
      [0.861, { scaleX: 1, scaleY: 1, y: 4 }],
      [0.991, { y: 0 }],
    ],
  ],
  [
    'a node that wants to be seen grows and tilts',
    (node) => TweenBuilder.create(node).catch(),
    [
      [0.075, { scaleX: 1.4, angle: 0 }],
      [0.14, { angle: 2 }],
      [0.205, { angle: -2 }],
      [0.4, { scaleX: 1.4, angle: 0 }],
      [0.5, { scaleX: 1 }],
    ],
  ],
])('%s', async (_, animate, film) => {
  const node = child(testRoot(), 'node');
  await expectFilm(animate(node), node, film);
});

test('a node that drops is invisible during the delay, rises, and does not fall too far', async () => {
  const draws = [0.75, 0.3];
  setRandom(() => draws.shift()!);
  const node = child(testRoot(), 'node');
  await expectFilm(new DropAnimation(node, { delay: 1, duration: 1 }), node, [
    [0.9, { x: 0, y: 0, scaleX: 0, opacity: 0 }],
    [1.34, { y: 60, scaleX: 1, opacity: 255 }],
    [2, { x: 50, y: -40, scaleX: 1 }],
  ]);
});

test('a flight ends at a goal in another part of the scene, and with the size of the goal', async () => {
  const root = testRoot();
  const goal = child(child(root, 'bar', { x: 100, scale: 2 }), 'counter', { x: 10, scale: 0.5 });
  const node = child(child(root, 'board', { y: 50 }), 'coin');
  await expectFilm(new MoveAnimation(node, goal), node, [
    [0.24, { scaleX: 1.2, opacity: 255 }],
    [0.4, { x: 120, y: -50, scaleX: 0.5, opacity: 0 }],
  ]);
  const [bent, other] = [child(root, 'bent'), child(root, 'other', { x: 100 })];
  const points = [
    [90, 0.5],
    [0, 0],
    [0, 9],
  ] as const;
  expect(() => TweenBuilder.create(bent).moveBezier(other, 1, points.slice(0, 1))).toThrow(
    'Points length must be equal to 2',
  );
  await expectFilm(TweenBuilder.create(bent).moveBezier(other, 1, points), bent, [
    [0.7, { scaleX: 2, opacity: 255 }],
    [1, { x: 100, y: 0, scaleX: 1, opacity: 0 }],
  ]);
});

test('a chain hides what it shows later, and its promise resolves after the last step or when it is stopped', async () => {
  const node = child(testRoot(), 'node');
  const chain = TweenBuilder.create(node).delay(1).show().removeSelf();
  expect(node.scale).toBe(0);
  const ended = vi.fn();
  void chain.run().then(ended);
  await engine.step(0.5);
  expect(ended).not.toHaveBeenCalled();
  void chain.run().then(ended);
  await engine.step(0.5);
  expect(ended).toHaveBeenCalledTimes(1);
  await engine.step(0.8);
  expect([ended.mock.calls.length, node.parent, node.scale]).toEqual([2, null, 1]);
});

test('a wiggle enlarges and shakes the node, and then pauses', async () => {
  const node = child(testRoot(), 'bell', { scale: 2 });
  node.addComponent(WiggleComponent);
  const seen: (readonly number[])[] = [];
  // The first frame starts the wiggle. One round takes 0.7 seconds, and the pause 1.2.
  for (const seconds of [0, 0.14, 0.0714, 0.1386, 0.35, 1.2, 0.14]) {
    await engine.step(seconds);
    seen.push([node.scale, node.angle].map((value) => Number(value.toFixed(3))));
  }
  expect(seen).toEqual([[2, 0], [2.2, 0], [2.2, 5], [2.2, -5], [2, 0], [2, 0], [2.2, 0]]); // prettier-ignore
});
