import './boxBroke.prefab';
import '#game/rewards/view/collectResource.prefab';
import './mergeEffect.prefab';
import './timerSkip.prefab';
import '#game/rewards/view/dropReward.prefab';
import { expect, test, vi } from 'vitest';
import { bundles } from '#engine/assets/bundles';
import { Label } from '#engine/drawing/Label';
import { Node } from '#engine/nodes/Node';
import { passTime } from '#engine/testing/passTime';
import { PrefabAnimationCreator } from '#game/kit/effects/PrefabAnimationCreator';
import { showAmount } from '#game/rewards/view/collectResource.prefab';

test.each([
  ['effects/boxBroke', 'broke'],
  ['effects/mergeEffect', 'mediumLevel'],
  ['effects/mergeEffect', 'highLevel'],
  ['effects/timerSkip', 'timer'],
  ['effects/collectResource', 'highlight'],
  ['effects/dropReward', 'particles'],
])('%s plays "%s" and is then removed', async (name, animationKey) => {
  const warn = vi.spyOn(console, 'warn');
  await (await bundles.open('merge')).load(`prefabs/${name}`, 'prefab');
  const parentNode = new Node('board');
  parentNode.becomeRoot();
  const effect = new PrefabAnimationCreator({
    prefab: `merge/prefabs/${name}`,
    animationKey,
    configure: name.endsWith('collectResource') ? showAmount : undefined,
  });
  const resourceData = { type: 'resources/coin', amount: 5 };
  const position = [
    { x: 0, y: 0 },
    { x: 50, y: 0 },
  ];
  await effect.create({ parentNode, position, resourceData }).run();
  expect(parentNode.children).toHaveLength(2);
  if (name.endsWith('collectResource')) expect(parentNode.findComponent(Label)!.string).toBe('+5');
  await passTime(0.3);
  expect(parentNode.children).toHaveLength(2);
  await passTime(1.2);
  expect(parentNode.children).toEqual([]);
  expect(warn.mock.calls).toEqual([]);
  parentNode.destroy();
});

test('the error for a missing effect contains its name', () => {
  const effect = new PrefabAnimationCreator({ prefab: 'merge/prefabs/effects/storm', animationKey: 'blow' });
  const request = { parentNode: new Node('board'), position: { x: 0, y: 0 } };
  expect(() => effect.create(request).run()).toThrow(
    'Resource "prefabs/effects/storm" in bundle "merge" not found',
  );
});
