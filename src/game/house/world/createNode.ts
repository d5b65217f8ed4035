import type { MapLayer, MapObject, TileLayerPart, ZoneMap } from '#content/maps/MapDocuments';
import { Sprite } from '#engine/drawing/Sprite';
import { isFlippedX, isFlippedY, TileLayer } from '#engine/drawing/TileLayer';
import type { Node } from '#engine/nodes/Node';
import { MAX_Z } from '#engine/nodes/Node';
import { tree } from '#engine/scenes/tree';
import type { EntityRecord } from './entities';
import type { TiledMap } from './TiledMap';

function zone({ zIndex = 0, visible: active = true }: ZoneMap, map: TiledMap): Node {
  return tree('', { ...map.position, ...map.contentSize, zIndex, active });
}

/** Creates a layer. Later layers are drawn above earlier ones. */
const layer = ({ visible: active = true, offsetx: x = 0, offsety: y = 0 }: MapLayer, zIndex: number): Node =>
  tree('', { active, x, y: -y, zIndex });

function tiles(part: TileLayerPart, zIndex: number, { data, textures, frames }: TiledMap): Node {
  const node = layer(part, zIndex);
  node.addComponent(TileLayer).setup({
    cols: part.width,
    rows: part.height,
    gids: part.data,
    tileWidth: data.tilewidth,
    tileHeight: data.tileheight,
    textures,
    frames,
  });
  return node;
}

/**
 * Creates an object with its origin at the middle of its lower edge. Objects that are lower on the screen are drawn in
 * front.
 */
function object(
  { gid = 0, width, height, ahead = 0, rotation = 0, ...part }: MapObject,
  map: TiledMap,
): Node {
  const { x, y } = map.isometricPosition(part);
  const zIndex = Math.trunc(Math.min(ahead - y, MAX_Z));
  const node = tree('', {
    x,
    y,
    width,
    height,
    zIndex,
    anchorY: 0,
    angle: -rotation,
    active: part.visible ?? true,
  });
  const frame = map.tile(gid);
  if (frame) node.addComponent(Sprite, { frame, flipX: isFlippedX(gid), flipY: isFlippedY(gid) });
  return node;
}

function shaped({ entity, index }: EntityRecord, map: TiledMap): Node {
  switch (entity.type) {
    case 'map':
      return zone(entity, map);
    case 'group':
    case 'objectgroup':
      return layer(entity, index);
    case 'tilelayer':
      return tiles(entity, index, map);
    case '':
      return object(entity, map);
  }
}

/** Creates the node for a part of the map, without its children. The pictures must be loaded. */
export function createNode(record: EntityRecord, map: TiledMap): Node {
  const node = shaped(record, map);
  node.name = record.entity.name ?? record.entity.type;
  return node;
}
