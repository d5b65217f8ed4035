import { Texture } from 'pixi.js';
import { describe, expect, test, vi } from 'vitest';
import { ClipPlayer } from '#engine/clip/ClipPlayer';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { child, near, testRoot } from '#engine/testing/world';
import type { Animation } from '../../animations/Animation';
import { ChainAnimation } from '../../animations/CompositeAnimation';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import { AnimationControllerComponent } from './AnimationControllerComponent';
import { ClipAnimation } from './ClipAnimation';
import { EntityTransformAnimation } from './EntityTransformAnimation';
import { FountainAnimation, MoveBezierAnimation, MoveToNodeAnimation } from './flights';
import { GlowAnimationViewComponent } from './GlowAnimationViewComponent';
import { BounceAnimation, ShowAnimation } from './itemAnimations';
import { ActionAnimation, TweenAnimation } from './NodeAnimation';
import { SpineAnimation } from './SpineAnimation';
import { SpitOutAnimation } from './SpitOutAnimation';
import { SpriteAtlasAnimation } from './SpriteAtlasAnimation';
import { SpriteAtlasAnimationComponent } from './SpriteAtlasAnimationComponent';

/** Runs the engine for the given time, with 20 frames per second. */
async function play(seconds: number): Promise<void> {
  for (let frame = 0; frame < Math.round(seconds * 20); frame++) {
    void engine.step(0.05);
    await settle();
  }
}

const settle = () => new Promise((resolve) => setImmediate(resolve));

/** Returns a record that shows which promises of the animation have resolved. */
function watch(animation: Animation) {
  const seen = { wait: false, settled: false };
  void animation.wait.then(() => (seen.wait = true));
  void animation.settled.then(() => (seen.settled = true));
  return seen;
}

const figure = {
  json: {
    bones: [{ name: 'root' }],
    slots: [],
    animations: {
      jump: {
        bones: { root: { translate: [{ time: 0 }, { time: 1, y: 5 }] } },
        events: [{ time: 0.5, name: 'top' }],
      },
    },
  },
  pictures: {},
};

/** One animation of each kind, all of them one second long. */
const kinds: Record<string, (node: Node) => Animation> = {
  tween: (node) => new TweenAnimation(node, to(1, { x: 100 })),
  action: (node) => new ActionAnimation(node, wait(1)),
  clip: (node) => {
    const keys = [[0, 0] as const, [1, 100] as const];
    node.addComponent(ClipPlayer).add({ name: 'go', duration: 1, tracks: [{ prop: 'x', keys }] });
    return new ClipAnimation(node, 'go');
  },
  skeleton: (node) => {
    node.addComponent(Skeleton, { data: figure as unknown as Skeleton['data'] });
    return new SpineAnimation(node, { animationName: 'jump', event: 'top' });
  },
  frames: (node) => {
    node.addComponent(SpriteAtlasAnimationComponent);
    const atlas = Array.from({ length: 9 }, () => Texture.EMPTY);
    return new SpriteAtlasAnimation(node, { atlas, fps: 10, resolveImmediate: true });
  },
};

describe.each(Object.entries(kinds))('an animation by %s', (_, create) => {
  test('ends when it has played', async () => {
    const animation = create(child(testRoot(), 'item'));
    const seen = watch(animation);
    void animation.run();
    await play(0.9);
    expect(seen.settled).toBe(false);
    await play(0.2);
    expect(seen).toEqual({ wait: true, settled: true });
  });

  test.each<[string, (node: Node) => void]>([
    ['its node is destroyed', (node) => node.destroy()],
    ['its node is switched off', (node) => (node.active = false)],
    ['a node above it is switched off', (node) => (node.parent!.active = false)],
    ['its node leaves the scene', (node) => node.detach()],
  ])('ends when %s', async (_, cut) => {
    const node = child(testRoot(), 'item');
    const animation = create(node);
    const seen = watch(animation);
    void animation.run();
    await play(0.2);
    cut(node);
    await settle();
    expect(seen).toEqual({ wait: true, settled: true });
  });

  test('ends at once on a node that is inactive or gone', async () => {
    const root = testRoot();
    const nodes = [child(root, 'off', { active: false }), child(root, 'gone')];
    const animations = nodes.map(create);
    const seen = animations.map(watch);
    nodes[1]!.destroy();
    for (const animation of animations) void animation.run();
    await settle();
    expect(seen).toEqual(Array(2).fill({ wait: true, settled: true }));
  });
});

test('an animation ends when the motion of its node is stopped', async () => {
  const node = child(testRoot(), 'item');
  const flight = new SpitOutAnimation(node, { x: 0, y: 0 }, { x: 300, y: 0 });
  const seen = watch(flight);
  void flight.run();
  await play(0.1);
  node.stopRuns(TweenAnimation.TAG);
  await settle();
  expect(seen.wait).toBe(true);
});

test('a stopped animation has ended, but its node still moves', async () => {
  const node = child(testRoot(), 'item');
  const animation = new TweenAnimation(node, to(1, { x: 100 }));
  void animation.run();
  await animation.stop();
  await play(1);
  expect(node.x).toBe(100);
});

describe('a thrown item', () => {
  test.each([
    { way: 0, landing: 0.39 },
    { way: 300, landing: 0.39 },
    { way: 2000, landing: 0.3 },
  ])('over $way units lands after $landing s, and comes to rest in its cell', async ({ way, landing }) => {
    const node = child(testRoot(), 'item', { zIndex: 3 });
    const flight = new SpitOutAnimation(node, { x: 0, y: 0 }, { x: way, y: 0 });
    const seen = watch(flight);
    void flight.run();
    await play(landing - 0.05);
    expect([seen.wait, node.zIndex]).toEqual([false, 6]);
    await play(0.1);
    expect(seen.wait).toBe(true);
    await play(0.2);
    expect({ ...node.position, scale: node.scale, opacity: node.opacity, zIndex: node.zIndex }).toEqual(
      near({ x: way, y: 0, scale: 1, opacity: 255, zIndex: 3 }),
    );
  });
});

test('a tween with its own target is played without a node', async () => {
  const meter = { progress: 0 };
  const animation = new TweenAnimation(null, new Tween(meter).add(to(0.2, { progress: 1 })));
  const seen = watch(animation);
  void animation.run();
  await play(0.1);
  expect([seen.wait, meter.progress]).toEqual([false, expect.closeTo(0.5)]);
  await play(0.1);
  expect([seen.wait, meter.progress]).toEqual([true, 1]);
});

test('a node that is already bouncing does not start again, and keeps its size', async () => {
  const node = child(testRoot(), 'item', { scale: 0.5 });
  void new BounceAnimation(node).run();
  await play(0.1);
  await new BounceAnimation(node).run();
  expect(node.countRuns(BounceAnimation.ANIMATION_TAG)).toBe(1);
  await play(0.4);
  expect(node.scale).toBe(0.5);
});

test('items squash and come to rest', async () => {
  const node = child(testRoot(), 'item', { scale: 0.8 });
  const animation = new EntityTransformAnimation(node, { bounceScale: 1 });
  const seen = watch(animation);
  void animation.run();
  await play(0.1);
  expect(node.scaleX).toBeCloseTo(1.2);
  await play(0.8);
  expect([seen.wait, node.scaleX, node.scaleY]).toEqual([true, 1, 1]);
});

test.each([MoveToNodeAnimation, MoveBezierAnimation])(
  '%o reaches a goal with another parent',
  async (Flight) => {
    const root = testRoot();
    const goal = child(child(root, 'panel', { x: 100, scale: 2 }), 'slot', { x: 10 });
    const node = child(child(root, 'grid', { y: 50 }), 'item');
    void new Flight(node, goal).run();
    await play(1.1);
    expect(node.position).toEqual(near({ x: 120, y: -50 }));
  },
);

test.each([
  ['bursts out', (node: Node) => new FountainAnimation(node, { delay: 0.2, range: { x: 30, y: 0 } })],
  ['grows', (node: Node) => new ShowAnimation(node, { delay: 0.2, duration: 0.5, scaleIn: true })],
])(
  'a coin that %s is invisible during the delay, and then ends near its place in full size',
  async (_, create) => {
    const node = child(testRoot(), 'coin', { opacity: 0 });
    void create(node).run();
    await play(0.15);
    expect(node.opacity).toBe(0);
    await play(0.6);
    expect([node.opacity, node.scale, node.y]).toEqual([255, expect.closeTo(1), expect.closeTo(0)]);
    expect(Math.abs(node.x)).toBeLessThan(30.001);
  },
);

test('a skeleton lets the board continue at its event, and is mirrored only for one animation', async () => {
  const node = child(testRoot(), 'hero');
  node.addComponent(Skeleton, { data: figure as unknown as Skeleton['data'] });
  const first = new SpineAnimation(node, { animationName: 'jump', event: 'top', mirror: true });
  const seen = watch(first);
  void first.run();
  expect(node.scaleX).toBe(-1);
  await play(0.6);
  expect(seen).toEqual({ wait: true, settled: false });
  void new SpineAnimation(node, { animationName: 'jump', loop: true }).run();
  await settle();
  expect([seen.settled, node.scaleX]).toEqual([true, 1]);
});

describe('the animations of a node', () => {
  const log: string[] = [];
  const saying = (word: string) => () => new FunctionAnimation(() => void log.push(word));

  function controller(items: AnimationControllerComponent['items']): AnimationControllerComponent {
    log.length = 0;
    const node = child(testRoot(), 'stage');
    return node.addComponent(AnimationControllerComponent, { items });
  }

  test('follow one another, and an idle one repeats until it is stopped', async () => {
    const animations = controller({
      wave: { create: saying('wave'), next: 'breathe', waitNext: true },
      breathe: { create: saying('breathe'), idle: { from: 1, to: 1 } },
    });
    await animations.run('wave');
    expect(log).toEqual(['wave']);
    await animations.run('breathe');
    await play(2.1);
    expect(log).toEqual(['wave', 'breathe', 'breathe']);
    animations.stop();
    await play(2);
    expect(log).toHaveLength(3);
  });

  test('are played step by step each time that an idle one repeats', async () => {
    const breathe = () =>
      new ChainAnimation([saying('in')(), new ActionAnimation(animations.node, wait(0.5)), saying('out')()]);
    const animations = controller({ breathe: { create: breathe, idle: { from: 1, to: 1 } } });
    await animations.run('breathe');
    await play(2.2);
    animations.stop();
    expect(log).toEqual(['in', 'out', 'in']);
  });

  test('stop in the middle of a chain', async () => {
    const breathe = () =>
      new ChainAnimation([new ActionAnimation(animations.node, wait(1)), saying('out')()]);
    const animations = controller({ breathe: { create: breathe, idle: {} } });
    await animations.run('breathe');
    await play(0.5);
    animations.stop();
    await play(1);
    expect(log).toEqual([]);
  });

  test('end also when they fail or do not exist', async () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const fail = () => {
      throw new Error('no hand');
    };
    const animations = controller({ wave: { create: () => new FunctionAnimation(fail) } });
    await animations.run('wave');
    await animations.run('jump');
    expect([error.mock.calls.length, warn.mock.calls]).toEqual([1, [["No animation item by key 'jump'"]]]);
    vi.restoreAllMocks();
  });
});

test('a glow can be shown several times', async () => {
  const node = child(testRoot(), 'glow');
  const [round, rays] = [child(node, 'round'), child(node, 'rays')];
  const glow = node.addComponent(GlowAnimationViewComponent, { round, rays });
  for (let time = 0; time < 2; time++) {
    const end = glow.run();
    expect(round.active).toBe(true);
    await play(0.1);
    expect(round.opacity).toBe(255);
    await play(0.45);
    await end;
    expect([round.active, rays.active]).toEqual([false, false]);
  }
});
