import { expect, test } from 'vitest';
import { documents } from '../documents';
import type { MapLayer, Tileset, ZoneMap } from '../MapDocuments';
import { sheets } from './pictures';

const numbersIn = (layers: readonly MapLayer[]): readonly number[] =>
  layers.flatMap((layer) => {
    if (layer.type === 'group') return numbersIn(layer.layers);
    return layer.type === 'tilelayer' ? layer.data : layer.objects.map(({ gid = 0 }) => gid);
  });

/** Returns the pictures of a zone that are in an atlas for later looks. */
function laterIn({ layers, tilesets }: ZoneMap): string[] {
  const ids = new Set(numbersIn(layers).map((gid) => gid % 0x20000000));
  ids.delete(0);
  return [...ids].flatMap((id) => {
    const { firstgid, source } = tilesets.findLast((tileset) => tileset.firstgid <= id)!;
    const tileset = documents[source] as Tileset;
    const image = 'tiles' in tileset ? tileset.tiles[id - firstgid]!.image : tileset.image;
    return image in sheets[source.split('/').at(-1)!]!['later']! ? image : [];
  });
}

test('the woods, which new players see first, need no atlas with later looks', () => {
  const woods = Object.entries(documents).filter(([name]) => /^zone_(woods|thicket)_/.test(name));
  expect(woods.length).toBeGreaterThan(0);
  expect(woods.flatMap(([, map]) => laterIn(map as ZoneMap))).toEqual([]);
});
