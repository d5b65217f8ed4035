import { beforeAll, expect, test } from 'vitest';
import { bundles } from '#engine/assets/bundles';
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
