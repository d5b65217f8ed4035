import { documents } from '../documents';
import type { Tileset, ZoneMap } from '../MapDocuments';
import { UPSIDE_DOWN } from '../mapParts';

/** Returns the atlas and the name of a tile's picture, such as "building/lawn-green-1", or `null` for an empty cell. */
export function pictureOf({ tilesets }: ZoneMap, gid = 0): string | null {
  // The flips are the bits above the number of the tile.
  const id = gid % UPSIDE_DOWN;
  const found = tilesets.findLast(({ firstgid }) => firstgid <= id);
  if (!found) return null;
  const tileset = documents[found.source] as Tileset;
  const { image } = 'tiles' in tileset ? tileset.tiles[id - found.firstgid]! : tileset;
  return `${found.source.split('/').at(-1)}/${image}`;
}
