import { afterEach, expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { passTime } from '#engine/testing/passTime';
import { child, near, testRoot } from '#engine/testing/world';
import { setRandom } from '#system/random';
import { motion } from '../states/stateCreators';
import { GarbageObjectStateComponent } from './GarbageObjectStateComponent';
import { GravityObjectStateComponent } from './GravityObjectStateComponent';
import { LayerMaterialStateHandler } from './LayerMaterialStateHandler';
import { ScaleObjectStateComponent } from './ScaleObjectStateComponent';
import { SweepObjectStateComponent } from './SweepObjectStateComponent';
import { VisibilityObjectStateComponent } from './VisibilityObjectStateComponent';

afterEach(() => setRandom());

/** Returns the seconds until a promise resolves, in frames of a twentieth of a second. */
async function timed(change: Promise<void>): Promise<number> {
  let isDone = false;
  void change.then(() => (isDone = true));
  let frames = 0;
  for (; !isDone && frames < 200; frames++) await engine.step(0.05);
  return frames / 20;
}

const look = (fields = {}) =>
  child(testRoot(), 'look', { x: 10, y: 20, width: 40, height: 60, anchorY: 0, ...fields });

test('an object that falls into its place is exactly there at the end', async () => {
  const node = look({ active: false, angle: 3 });
  const drop = motion(GravityObjectStateComponent, { duration: 1.25, delay: 0.35 })(node, {});
  const change = drop.enterState();
  node.active = true;
  expect(await timed(change)).toBeCloseTo(1.6);
  expect(node).toMatchObject(near({ x: 10, y: 20, angle: 3, scaleX: 1, scaleY: 1 }));
});

test('an object that has shrunk is inactive, and can grow again', async () => {
  const node = look({ scaleX: 2, scaleY: 2 });
  const scale = motion(ScaleObjectStateComponent, { duration: 0.5, anchorPoint: { x: 0.5, y: 0.5 } })(
    node,
    {},
  );
  await Promise.all([scale.exitState(), passTime(0.6)]);
  const rest = near({ x: 10, y: 20, scaleX: 2, anchorY: 0 });
  expect(node).toMatchObject({ ...rest, active: false });
  const back = scale.enterState();
  await passTime(0.25);
  expect(node.active && node.scale > 0.5).toBe(true);
  await Promise.all([back, passTime(0.4)]);
  expect(node).toMatchObject({ ...rest, active: true });
});

test('a change does not wait for the end of a fade', async () => {
  const node = look({ active: false });
  const fade = motion(VisibilityObjectStateComponent, { duration: 0.25, delay: 0.45 })(node, {});
  await fade.enterState();
  expect(node.opacity).toBe(0);
  await passTime(0.7);
  expect(node.opacity).toBe(255);
});

test.each([
  // Strokes are counted on a grid of 90 by 70 units, also to the left of the origin.
  [0, 0.375],
  [180, 1.425],
  [-180, 1.425],
])('leaves at %i are swept away by the stroke for their place', async (x, released) => {
  const node = look({ x, y: 0 });
  const sweep = motion(SweepObjectStateComponent, { duration: 0.37, delay: 0.5 })(node, {});
  expect(await timed(sweep.exitState())).toBeCloseTo(released, 1);
  await passTime(0.7);
  expect(node.active).toBe(false);
});

test('rubbish hops, disappears and is inactive', async () => {
  setRandom(() => 0);
  const node = look({ x: 0, y: 0 });
  const toss = motion(GarbageObjectStateComponent, { sweepCount: 4, duration: 0.47, delay: 0.1 })(node, {});
  expect(await timed(toss.exitState())).toBeCloseTo(0.1);
  await passTime(1.2);
  expect(node).toMatchObject({ active: false, opacity: 0 });
});

test('below an inactive node, every change is finished at once', async () => {
  const root = testRoot();
  const zone = child(root, 'zone', { active: false });
  const node = child(zone, 'look');
  for (const type of [GravityObjectStateComponent, ScaleObjectStateComponent, SweepObjectStateComponent])
    await motion<object>(type, {})(node, {}).exitState();
  expect(node.active).toBe(false);
});

test('grounds that already look as they should do not change again', async () => {
  const [before, now] = [1, 2].map((state) =>
    look({ active: state === 2 }).addComponent(LayerMaterialStateHandler, { state }),
  );
  // The material of the wave is not loaded, so it cannot be played.
  await Promise.all([before!.setState(2, true), now!.setState(2, true)]);
  await expect(now!.setState(1, true)).rejects.toThrow();
});
