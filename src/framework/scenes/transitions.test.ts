import { afterEach, expect, test, vi } from 'vitest';
import { engine } from '#engine/engine';
import { Node } from '#engine/nodes/Node';
import { Prefab } from '#engine/scenes/prefabs';
import { screen } from '#engine/screen';
import { child } from '#engine/testing/world';
import { SpinnerComponent } from '../ui/SpinnerComponent';
import { MotionSceneTransitionComponent } from './MotionSceneTransitionComponent';
import { SceneTransition } from './SceneTransition';

afterEach(() => screen.resize({ width: 720, height: 1280 }));

/** A transition with two layers, one from the left and one from above, and with a hint. */
function createCurtain(raceEnd?: boolean) {
  const node = new Node('curtain');
  const [left, top, hintNode] = [
    child(node, 'left', { width: 720, height: 1280 }),
    child(node, 'top', { x: 5, width: 200, height: 100 }),
    child(node, 'hint', { opacity: 0 }),
  ];
  const spinnerComponent = hintNode.addComponent(SpinnerComponent);
  const show = vi.spyOn(spinnerComponent, 'show');
  node.addComponent(MotionSceneTransitionComponent, {
    showAnimationDuration: 1,
    hideAnimationDuration: 1,
    motionLayers: [
      { motions: [{ node: left, direction: { x: -1, y: 0 } }] },
      { motions: [{ node: top, direction: { x: 0, y: 1 } }] },
    ],
    hintNode,
    spinnerComponent,
  });
  const transition = new SceneTransition({ prefab: new Prefab('curtain', () => node), raceEnd });
  return { transition, node, left, top, hintNode, show };
}

async function pass(seconds: number): Promise<void> {
  for (let frame = 0; frame < Math.round(seconds * 10); frame++) await engine.step(0.1);
}

test('layers come from beyond the edge, one after another, and leave at once', async () => {
  const { transition, node, left, top } = createCurtain();
  const places = () => [left, top].map(({ x, y }) => [Math.round(x), Math.round(y)]);
  const shown = vi.fn();
  void transition.begin().then(shown);
  expect(places()).toEqual([
    [-720, 0],
    [5, 690],
  ]);
  await pass(0.1);
  expect([left.x > -720, top.y]).toEqual([true, 690]);
  await pass(0.9);
  expect([left.x, top.y > 0, shown.mock.calls.length]).toEqual([0, true, 0]);
  await pass(0.2);
  expect([places()[1], shown.mock.calls.length]).toEqual([[5, 0], 1]);

  const gone = vi.fn();
  void transition.end().then(gone);
  await pass(1);
  expect([left.x < -600, node.isValid, gone.mock.calls.length]).toEqual([true, true, 0]);
  await pass(0.2);
  expect([node.isValid, gone.mock.calls.length]).toEqual([false, 1]);
});

test('a screen that turns meanwhile finds what is out of sight still there', async () => {
  const { transition, top } = createCurtain();
  void transition.begin();
  screen.resize({ width: 1280, height: 2560 });
  expect(top.y).toBe((screen.visible.height + 100) / 2);
  void transition.end();
  await pass(1.3);
});

test.each([
  [4.8, 0],
  [8, 255],
])('after %d s the hint has the opacity %d', async (seconds, opacity) => {
  const { transition, node, hintNode, show } = createCurtain(true);
  void transition.begin();
  await pass(seconds);
  expect([hintNode.opacity, show.mock.calls.length]).toEqual([opacity, opacity ? 1 : 0]);
  await transition.end();
  expect(node.isValid).toBe(true);
  await pass(2.3);
  expect([node.isValid, show.mock.calls.length]).toEqual([false, opacity ? 1 : 0]);
});

test('a hint that is switched off does not keep the curtain closed', async () => {
  const { transition, node, hintNode } = createCurtain();
  hintNode.active = false;
  void transition.begin();
  await pass(6);
  void transition.end();
  await pass(1.2);
  expect(node.isValid).toBe(false);
});

test('a hint that is called back while it appears does not come again', async () => {
  const { transition, hintNode } = createCurtain();
  void transition.begin();
  await pass(5.4);
  expect(hintNode.opacity).toBeGreaterThan(0);
  void transition.end();
  await pass(0.6);
  expect(hintNode.opacity).toBe(0);
  await pass(0.3);
  expect(hintNode.opacity).toBe(0);
  await pass(1);
});
