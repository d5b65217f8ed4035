import type { Texture } from 'pixi.js';
import type { Tileset, ZoneEntry, ZoneMap } from '#content/maps/MapDocuments';
import { Shared } from '#engine/assets/Shared';
import { cutTile, type TileFrame, tileId } from '#engine/drawing/TileLayer';
import type { Size, Vec2 } from '#engine/geometry';
import type { MapLoader } from './BundleResourceLoader';

export interface TiledMapOptions {
  readonly entry: ZoneEntry;
  readonly data: ZoneMap;
  readonly loader: MapLoader;
}

/** One zone: its document, its place in the world, and the pictures of its loaded tiles. */
export class TiledMap {
  readonly data: ZoneMap;
  /** `frames` contains the position of each tile in the textures. Both grow with every tile that is loaded. */
  readonly textures: Texture[] = [];
  readonly frames = new Map<number, TileFrame>();
  readonly #entry: ZoneEntry;
  readonly #loader: MapLoader;
  readonly #tilesets = new Shared<Tileset>();

  constructor({ entry, data, loader }: TiledMapOptions) {
    this.data = data;
    this.#entry = entry;
    this.#loader = loader;
  }

  /** The size of the rectangle around the zone, which is a diamond. */
  get contentSize(): Size {
    const { width, height, tilewidth, tileheight } = this.data;
    const side = (width + height) / 2;
    return { width: side * tilewidth, height: side * tileheight };
  }

  /** The middle of this rectangle in the world, where y points up. */
  get position(): Vec2 {
    const { width, height } = this.contentSize;
    return { x: this.#entry.x + width / 2, y: -(this.#entry.y + height / 2) };
  }

  /**
   * Converts the position of an object in the document to the position of its node, relative to the middle of the zone.
   */
  isometricPosition({ x, y }: Vec2): Vec2 {
    const { width, height, tilewidth, tileheight } = this.data;
    const [u, v] = [x / tileheight, y / tileheight];
    return {
      x: (tilewidth / 2) * ((height - width) / 2 + u - v),
      y: (tileheight / 2) * ((width + height) / 2 - u - v),
    };
  }

  /** Returns the picture of a loaded tile. Flips of the tile are ignored. */
  tile(gid: number): Texture | null {
    const frame = this.frames.get(tileId(gid));
    return frame ? cutTile(this.textures, frame) : null;
  }

  async loadTile(gid: number): Promise<void> {
    const id = tileId(gid);
    if (this.frames.has(id)) return;
    const source = this.data.tilesets.findLast(({ firstgid }) => firstgid <= id);
    if (!source) return console.warn(`Not found TileSetSource for GID: ${gid}`);
    const tileset = await this.#tilesets.get(source.source, () => this.#loader.loadDocument(source.source));
    const picture = 'tiles' in tileset ? tileset.tiles[id - source.firstgid] : tileset;
    if (!picture?.image) return console.warn(`Not found Tile for GID: ${gid}`);
    const folder = source.source.slice(0, source.source.lastIndexOf('/'));
    const texture = await this.#loader.loadTexture(`${folder}/${picture.image}`);
    // Another call may have loaded the same picture meanwhile.
    if (this.frames.has(id)) return;
    const index = this.textures.push(texture) - 1;
    if ('tiles' in tileset) {
      this.frames.set(id, {
        texture: index,
        x: 0,
        y: 0,
        width: picture.imagewidth,
        height: picture.imageheight,
      });
      return;
    }
    const { tilewidth: width, tileheight: height, imagewidth, tilecount } = tileset;
    const columns = imagewidth / width;
    for (let i = 0; i < tilecount; i++)
      this.frames.set(source.firstgid + i, {
        texture: index,
        width,
        height,
        x: (i % columns) * width,
        y: Math.floor(i / columns) * height,
      });
  }
}
