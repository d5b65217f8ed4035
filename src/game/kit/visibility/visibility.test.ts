import { expect, test, vi } from 'vitest';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { VisibilityComponent } from './VisibilityComponent';
import { TemporaryVisibleComponent, VisibleComponent } from './VisibleComponent';

test('a node that is hidden at once keeps its place, and one that fades out is inactive afterwards', async () => {
  const node = child(testRoot(), 'offer');
  const offer = node.addComponent(VisibleComponent);
  const look = () => [offer.isVisible, node.active, node.opacity];
  expect(look()).toEqual([false, true, 0]);
  await offer.show();
  expect(look()).toEqual([true, true, 255]);
  void offer.hide(true);
  await engine.step(0.3);
  expect(look()).toEqual([false, false, 0]);
});

test('a node that is hidden during its fade-in fades out from its present opacity', async () => {
  const node = child(testRoot(), 'tag');
  const tag = node.addComponent(VisibleComponent, { animated: true });
  const shown = vi.fn();
  void tag.show().then(shown);
  await engine.step(0.25);
  expect(node.opacity).toBe(127.5);
  void tag.hide();
  await engine.step(0.15);
  expect([shown.mock.calls.length, node.opacity]).toEqual([1, 63.75]);
  await engine.step(0.15);
  expect(node.active).toBe(false);
});

test('a fade below a hidden window is finished before the window is visible', async () => {
  const window = child(testRoot(), 'window', { active: false });
  const part = child(window, 'part').addComponent(VisibleComponent, { animated: true });
  const shown = part.show();
  await engine.step(0);
  await shown;
  window.active = true;
  expect([part.isVisible, part.node.opacity]).toEqual([true, 255]);
});

test.each([true, false])(
  'a pop-up goes by itself, later if it is asked for again; active at first: %s',
  async (active) => {
    const node = child(testRoot(), 'pop-up', { active });
    const popUp = node.addComponent(TemporaryVisibleComponent);
    expect(node.active).toBe(false);
    const seen: boolean[] = [];
    await popUp.show();
    await engine.step(0);
    for (const seconds of [1.5, 1.5, 0.6]) {
      await engine.step(seconds);
      if (seen.length === 0) await popUp.show();
      seen.push(popUp.isVisible && node.active);
    }
    expect(seen).toEqual([true, true, false]);
  },
);

test('an object of the map has the state of the last call', async () => {
  const node = child(testRoot(), 'lamp');
  const lamp = node.addComponent(VisibilityComponent);
  void lamp.setVisibility(false);
  await engine.step(0.25);
  void lamp.setVisibility(true);
  await engine.step(0.5);
  expect([node.active, node.opacity]).toEqual([true, 255]);
  await lamp.setVisibility(false, false);
  expect(node.active).toBe(false);
});
