import { Container, Matrix, Rectangle, Sprite, Texture } from 'pixi.js';
import type { Rect } from '../geometry';
import { Renderable } from './Renderable';

/** The rectangle that holds a tile's picture, in pixels of one of the textures, from its upper left corner. */
export interface TileFrame extends Readonly<Rect> {
  /** Index among the textures. */
  readonly texture: number;
}

export interface TileLayerOptions {
  readonly cols: number;
  readonly rows: number;
  /** Row by row. The upper bits are the tile's flips, the others its id; negative numbers are accepted. */
  readonly gids: readonly number[];
  readonly tileWidth: number;
  readonly tileHeight: number;
  /** Both may grow later: a tile is drawn as soon as its frame and texture are there. */
  readonly textures: readonly Texture[];
  readonly frames: ReadonlyMap<number, TileFrame>;
}

const ID = 0x0fffffff;
const FLIP_X = 0x80000000;
const FLIP_Y = 0x40000000;
const FLIP_DIAGONAL = 0x20000000;

/** The id without the flips; 0 is an empty cell. */
export const tileId = (gid: number): number => gid & ID;
export const isFlippedX = (gid: number): boolean => (gid & FLIP_X) !== 0;
export const isFlippedY = (gid: number): boolean => (gid & FLIP_Y) !== 0;

/** The part of a texture that a tile shows. */
export function cutTile(
  textures: readonly Texture[],
  { texture, x, y, width, height }: TileFrame,
): Texture | null {
  const sheet = textures[texture];
  if (!sheet) return null;
  if (width === sheet.width && height === sheet.height) return sheet;
  const frame = new Rectangle(sheet.frame.x + x, sheet.frame.y + y, width, height);
  return new Texture({ source: sheet.source, frame });
}

/** An isometric field of tiles, centred on its node. */
export class TileLayer extends Renderable {
  #options: TileLayerOptions | null = null;
  /** Ids in use that have no picture yet. */
  #missing: ReadonlySet<number> = new Set();

  setup(options: TileLayerOptions): void {
    this.#options = options;
    this.#missing = new Set(options.gids.map(tileId));
    this.#clear();
  }

  override update(): void {
    if (!this.#options) return;
    const { frames, textures } = this.#options;
    for (const id of this.#missing) {
      const frame = frames.get(id);
      if (frame && textures[frame.texture]) return this.#build(this.#options);
    }
  }

  protected override createPicture(): Container {
    return new Container();
  }

  protected override shape(): void {}

  #clear(): void {
    for (const sprite of this.picture?.removeChildren() ?? []) sprite.destroy();
  }

  /** Later tiles are drawn over earlier ones. */
  #build({ cols, rows, gids, tileWidth, tileHeight, textures, frames }: TileLayerOptions): void {
    this.#clear();
    const pictures = new Map<number, Texture>();
    for (const id of new Set(gids.map(tileId))) {
      const frame = frames.get(id);
      const picture = frame && cutTile(textures, frame);
      if (picture) pictures.set(id, picture);
    }
    this.#missing = new Set(gids.map(tileId).filter((id) => id !== 0 && !pictures.has(id)));

    for (const [index, gid] of gids.entries()) {
      const picture = pictures.get(tileId(gid));
      if (!picture) continue;
      const [col, row] = [index % cols, Math.floor(index / cols)];
      const x = ((rows + col - row) * tileWidth) / 2 - ((cols + rows) * tileWidth) / 4;
      const y = ((cols + rows - col - row) * tileHeight) / 2 - ((cols + rows) * tileHeight) / 4;
      this.picture?.addChild(tile(picture, gid, x - tileWidth / 2, y - tileHeight));
    }
  }
}

/** A sprite with its lower left corner at a point, flipped as the gid says. */
function tile(texture: Texture, gid: number, left: number, bottom: number): Sprite {
  const sprite = new Sprite({ texture, anchor: 0.5 });
  const isTurned = (gid & FLIP_DIAGONAL) !== 0;
  const [width, height] = isTurned ? [texture.height, texture.width] : [texture.width, texture.height];
  // Bitmaps have y pointing down. The diagonal flip swaps the axes and is applied before the others.
  const [signX, signY] = [isFlippedX(gid) ? -1 : 1, isFlippedY(gid) ? 1 : -1];
  const [a, b, c, d] = isTurned ? [0, signY, signX, 0] : [signX, 0, 0, signY];
  sprite.setFromMatrix(new Matrix(a, b, c, d, left + width / 2, bottom + height / 2));
  return sprite;
}
