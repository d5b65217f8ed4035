import { beforeAll, expect, test } from 'vitest';
import { EntityViewComponent } from '#board/view/EntityViewComponent';
import { bundles } from '#engine/assets/bundles';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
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
  ['a plane that waits for goods', 'delivery-1', []],
  ['a plane that has come back', 'delivery-2', ['glow', 'lightning']],
  ['a closed chest', 'chest-1', ['lock']],
  ['a generator that costs energy', 'shipping-box-6', ['lightning']],
  ['the last item of its line', 'shipping-jewelry-6', ['max-level']],
])('%s has its marks from the start', (_, type, marks) => {
  const node = createItemRenderer().render(factory.create(type))!;
  const seen = node.children.filter(({ active, name }) => active && name !== 'sprite');
  expect(seen.map(({ name }) => name).sort()).toEqual(marks);
});

test('an item looks like the prefab that has its name', () => {
  const build = () => tree('teapot', {}, has(EntityViewComponent, { sprite: tree('steam') }));
  definePrefab('merge/prefabs/items/shipping-jewelry-5', build);
  const names = ['shipping-jewelry-5', 'shipping-jewelry-6'].map(
    (type) => createItemRenderer().render(factory.create(type))!.name,
  );
  expect(names).toEqual(['teapot', 'shipping-jewelry-6']);
});
