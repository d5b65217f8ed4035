import { expect, test, vi } from 'vitest';
import type { Node } from '#engine/nodes/Node';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { passTime } from '#engine/testing/passTime';
import { child, testRoot } from '#engine/testing/world';
import { MergeEffectAnimationViewComponent } from './SpineAnimationViewComponent';

const turn = [{ angle: 0 }, { time: 1, angle: 90 }];
const animations = { putDown: { bones: { root: { rotate: turn } } } };
const data = { name: 'spark', pictures: {}, json: { bones: [{ name: 'root' }], animations } };

test.each([
  ['is over', 1, () => {}],
  ['is switched off', 0.3, (effect: Node) => void (effect.active = false)],
  ['is destroyed', 0.3, (effect: Node) => effect.destroy()],
])('the promise resolves for an effect that %s', async (_, seconds, interrupt) => {
  const effect = child(testRoot(), 'effect');
  const skeleton = child(effect, 'skeleton').addComponent(Skeleton, { data });
  const view = effect.addComponent(MergeEffectAnimationViewComponent, { skeleton });
  expect(skeleton.node.active).toBe(false);
  const goOn = vi.fn();
  void view.run().then(goOn);
  await passTime(seconds - 0.1);
  expect(goOn).not.toHaveBeenCalled();
  interrupt(effect);
  await passTime(0.1);
  expect(goOn).toHaveBeenCalledOnce();
});
