import { beforeAll, expect, test } from 'vitest';
import { LockComponent } from '#board/components/LockComponent';
import { RenderComponent } from '#board/components/RenderComponent';
import { UnlockByEntityComponent } from '#board/components/UnlockByEntityComponent';
import { EntityViewComponent } from '#board/view/EntityViewComponent';
import { UnlockByEntityViewComponent } from '#board/view/UnlockByEntityViewComponent';
import { bundles } from '#engine/assets/bundles';
import { definePrefab } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { passTime } from '#engine/testing/passTime';
import { createEntityFactory } from '../items/createEntityFactory';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { createItemRenderer } from './boardGrid';

beforeAll(async () => {
  for (const [name, folder] of [
    ['merge', 'images'],
    ['resources', 'common'],
  ] as const)
    await (await bundles.open(name)).loadDir(folder);
});

const factory = createEntityFactory(MergeEntityConfig);

test.each([
  ['a delivery that is waiting for items', 'delivery-1', []],
  ['a delivery that has returned', 'delivery-2', ['glow', 'lightning']],
  ['a closed chest', 'chest-1', ['lock']],
  ['a generator that costs energy', 'shipping-box-6', ['lightning']],
  ['the last item of its line', 'shipping-jewelry-6', ['max-level']],
])('%s has its marks from the start', (_, type, marks) => {
  const node = createItemRenderer().render(factory.create(type))!;
  const seen = node.children.filter(({ active, name }) => active && name !== 'sprite');
  expect(seen.map(({ name }) => name).sort()).toEqual(marks);
});

test('an item uses the prefab of its name, if there is one', () => {
  const build = () => tree('teapot', {}, has(EntityViewComponent, { sprite: tree('steam') }));
  definePrefab('merge/prefabs/items/shipping-jewelry-5', build);
  const names = ['shipping-jewelry-5', 'shipping-jewelry-6'].map(
    (type) => createItemRenderer().render(factory.create(type))!.name,
  );
  expect(names).toEqual(['teapot', 'shipping-jewelry-6']);
});

test('a locked item shows for a moment which item unlocks it, an unlocked one does not', async () => {
  const locked = factory.create('coin-1');
  locked.addComponent('render', new RenderComponent({ decorators: ['lockByEntity'] }));
  locked.addComponent('lock', new LockComponent({ type: 'lockByEntity' }));
  locked.addComponent(
    'unlockByEntity',
    new UnlockByEntityComponent({ entitiesToUnlock: { 'coin-2': { amount: 1 } } }),
  );
  const node = createItemRenderer().render(locked)!;
  scenes.keep(node);
  const hint = node.child('lockByEntity');
  const seen: number[] = [];
  for (let time = 0; time < 3; time++) {
    await passTime(1);
    seen.push(hint.active ? hint.opacity : 0);
  }
  expect(seen).toEqual([255, 255, 0]);
  locked.removeComponent('lock');
  hint.need(UnlockByEntityViewComponent).updateState(locked);
  expect(hint.active).toBe(false);
});
