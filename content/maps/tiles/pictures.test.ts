import { expect, test } from 'vitest';
import { documents } from '../documents';
import type { MapLayer, ZoneMap } from '../MapDocuments';
import { pictureOf } from '../testing/pictureOf';
import { sheets } from './pictures';

const numbersIn = (layers: readonly MapLayer[]): readonly number[] =>
  layers.flatMap((layer) => {
    if (layer.type === 'group') return numbersIn(layer.layers);
    return layer.type === 'tilelayer' ? layer.data : layer.objects.map(({ gid = 0 }) => gid);
  });

test('the woods, which new players see first, need no atlas with later looks', () => {
  const later = Object.entries(sheets).flatMap(([set, halves]) =>
    Object.keys(halves['later']!).map((name) => `${set}/${name}`),
  );
  const seen = Object.entries(documents)
    .filter(([name]) => /^zone_(woods|thicket)_/.test(name))
    .map(([, document]) => document as ZoneMap)
    .flatMap((map) => [...new Set(numbersIn(map.layers))].map((gid) => pictureOf(map, gid)));
  expect(seen).toContain('building/meadow-green-1');
  expect(later.filter((name) => seen.includes(name))).toEqual([]);
});
