import { NineSliceSprite, Sprite as Picture, Texture, TilingSprite } from 'pixi.js';
import { Quad } from './Quad';
import { Renderable } from './Renderable';
import { greyed, separate } from './separate';

/** "simple": stretched; "sliced": only the middle between fixed borders is stretched; "tiled": repeated. */
export type SpriteType = 'simple' | 'sliced' | 'tiled';
/** "custom": the picture is fitted to the node's size; "picture": each new frame sets the node's size. */
export type SizeMode = 'custom' | 'picture';

type AnyPicture = Quad | Picture | NineSliceSprite | TilingSprite;

/** Draws a texture that fills its node. */
export class Sprite extends Renderable<AnyPicture> {
  #frame: Texture | null = null;
  #type: SpriteType = 'simple';
  #sizeMode: SizeMode = 'custom';
  #flipX = false;
  #flipY = false;

  /** Null draws nothing. */
  get frame(): Texture | null {
    return this.#frame;
  }

  set frame(frame: Texture | null) {
    if (frame === this.#frame) return;
    this.#frame = frame;
    this.isShown = frame !== null;
    this.#takeSize();
    this.fit();
  }

  get type(): SpriteType {
    return this.#type;
  }

  set type(type: SpriteType) {
    if (type === this.#type) return;
    this.#type = type;
    if (this.picture) this.replacePicture();
  }

  get sizeMode(): SizeMode {
    return this.#sizeMode;
  }

  set sizeMode(mode: SizeMode) {
    this.#sizeMode = mode;
    this.#takeSize();
  }

  get flipX(): boolean {
    return this.#flipX;
  }

  set flipX(value: boolean) {
    this.#flipX = value;
    this.fit();
  }

  get flipY(): boolean {
    return this.#flipY;
  }

  set flipY(value: boolean) {
    this.#flipY = value;
    this.fit();
  }

  get #texture(): Texture {
    if (!this.#frame) return Texture.EMPTY;
    const frame = this.grey ? greyed(this.#frame) : this.#frame;
    return this.#type === 'tiled' ? separate(frame) : frame;
  }

  #takeSize(): void {
    if (this.#sizeMode === 'picture' && this.#frame) this.node.setSize(this.#frame.width, this.#frame.height);
  }

  protected override createPicture(): AnyPicture {
    const texture = this.#texture;
    switch (this.#type) {
      case 'simple':
        if (this.node.isLowest(this) && !this.material) return new Quad(this.node.view, texture);
        return new Picture(texture);
      case 'sliced':
        return new NineSliceSprite(texture);
      case 'tiled':
        return new TilingSprite(texture);
    }
  }

  protected override shape(picture: AnyPicture): void {
    picture.texture = this.#texture;
    const { width, height, anchorX, anchorY } = this.node;
    // Bitmaps have y pointing down, so a picture that is not flipped needs a negative vertical scale.
    const [signX, signY] = [this.#flipX ? -1 : 1, this.#flipY ? 1 : -1];
    const anchor = { x: this.#flipX ? 1 - anchorX : anchorX, y: this.#flipY ? anchorY : 1 - anchorY };
    if (picture instanceof Quad || picture instanceof Picture) {
      const { width: ownWidth, height: ownHeight } = picture.texture.orig;
      const scale = { x: (signX * width) / (ownWidth || 1), y: (signY * height) / (ownHeight || 1) };
      if (picture instanceof Quad) picture.place(anchor, scale);
      else Object.assign(picture, { anchor, scale });
      return;
    }
    picture.anchor = anchor;
    picture.scale.set(signX, signY);
    picture.setSize(width, height);
    const borders = picture.texture.defaultBorders;
    if (picture instanceof NineSliceSprite && borders) {
      picture.leftWidth = borders.left;
      picture.rightWidth = borders.right;
      picture.topHeight = borders.top;
      picture.bottomHeight = borders.bottom;
    }
  }
}
