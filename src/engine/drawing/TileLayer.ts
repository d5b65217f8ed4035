import { Container, Matrix, Rectangle, Sprite, Texture } from 'pixi.js';
import type { Rect } from '../geometry';
import { Renderable } from './Renderable';

/** Where a tile's picture lies: a rectangle of one of the textures, in its pixels, from the upper left corner. */
export interface TileFrame extends Readonly<Rect> {
  /** Index among the textures. */
  readonly texture: number;
}

export interface TileLayerOptions {
  readonly cols: number;
  readonly rows: number;
  /** Row after row: a tile's id and in the upper bits its flips, also where they are stored with a sign. */
  readonly gids: readonly number[];
  readonly tileWidth: number;
  readonly tileHeight: number;
  /** Both may still grow: a tile is drawn as soon as it has its picture. */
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

/** A field of tiles seen from the side and above, its middle on the node. */
export class TileLayer extends Renderable {
  #options: TileLayerOptions | null = null;
  /** Ids in use whose pictures are still to come. */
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
    // Tiles never move by themselves: in a group of their own they go to the graphics card once, not when the
    // map is panned.
    return new Container({ isRenderGroup: true });
  }

  protected override shape(): void {}

  #clear(): void {
    for (const sprite of this.picture?.removeChildren() ?? []) sprite.destroy();
  }

  /** Lower rows lie over upper ones, and in a row the right over the left. */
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

/** A picture whose lower left corner stands at a point, turned as its gid says. */
function tile(texture: Texture, gid: number, left: number, bottom: number): Sprite {
  const sprite = new Sprite({ texture, anchor: 0.5 });
  const isTurned = (gid & FLIP_DIAGONAL) !== 0;
  const [width, height] = isTurned ? [texture.height, texture.width] : [texture.width, texture.height];
  // Bitmaps run downwards. The diagonal flip swaps the axes, and comes before the others.
  const [signX, signY] = [isFlippedX(gid) ? -1 : 1, isFlippedY(gid) ? 1 : -1];
  const [a, b, c, d] = isTurned ? [0, signY, signX, 0] : [signX, 0, 0, signY];
  sprite.setFromMatrix(new Matrix(a, b, c, d, left + width / 2, bottom + height / 2));
  return sprite;
}
