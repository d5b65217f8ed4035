import './boxBroke.prefab';
import './collectResource.prefab';
import './mergeEffect.prefab';
import './timerSkip.prefab';
import { bundles } from '#engine/assets/bundles';
import { Label } from '#engine/drawing/Label';
import { engine } from '#engine/engine';
import { Node } from '#engine/nodes/Node';
import { settle } from '#system/testing/settle';
import { expect, test, vi } from 'vitest';
import { showAmount } from './collectResource.prefab';
import { PrefabAnimationCreator } from './PrefabAnimationCreator';

engine.manual = true;

async function play(seconds: number): Promise<void> {
  for (let frame = 0; frame < seconds * 20; frame++) {
    await engine.step(0.05);
    await settle();
  }
}

test.each([
  ['effects/boxBroke', 'broke'],
  ['effects/mergeEffect', 'mediumLevel'],
  ['effects/mergeEffect', 'highLevel'],
  ['effects/timerSkip', 'timer'],
  ['effects/collectResource', 'highlight'],
])('%s plays "%s" and goes', async (name, animationKey) => {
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
  await play(0.3);
  expect(parentNode.children).toHaveLength(2);
  await play(0.8);
  expect(parentNode.children).toEqual([]);
  expect(warn.mock.calls).toEqual([]);
  parentNode.destroy();
});
