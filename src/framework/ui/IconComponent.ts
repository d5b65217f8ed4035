import type { Texture } from 'pixi.js';
import type { Material, MaterialInstance } from '#engine/drawing/Material';
import type { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';

export interface KeySpriteFrame {
  readonly key: string;
  readonly spriteFrame: Texture;
}

/** How an icon looks as a shadow. Values that are not given stay unchanged. */
export interface IconShadow {
  readonly material?: Material | MaterialInstance | null;
  readonly color?: number;
  readonly opacity?: number;
}

/** Shows one picture of several, by its key. Without a picture for the key, the node hides itself. */
export class IconComponent extends Component {
  /** Emitted on the node with the new key. */
  static readonly EVENT_CHANGE_ICON = 'changeIcon';

  /** Shows the pictures. */
  iconSprite: Sprite | null = null;
  /** Of two with the same key, the first counts. */
  icons: readonly KeySpriteFrame[] = [];
  #icon = '';
  /** The look before it was a shadow. */
  #plain: IconShadow = {};

  /** Adds pictures to those that it has. */
  initialize({ icons = [] }: { readonly icons?: readonly KeySpriteFrame[] } = {}): void {
    this.icons = [...this.icons, ...icons];
  }

  get icon(): string {
    return this.#icon;
  }

  set icon(key: string) {
    this.setIcon(key);
  }

  /** With `silent`, only the picture changes: the node is not shown or hidden, and there is no event. */
  setIcon(key: string, silent = false): void {
    this.#icon = key;
    const found = this.icons.find((icon) => icon.key === key);
    if (this.iconSprite) this.iconSprite.frame = found?.spriteFrame ?? null;
    if (silent) return;
    this.node.active = Boolean(found);
    this.node.emit(IconComponent.EVENT_CHANGE_ICON, key);
  }

  setSize(size: number): void {
    this.node.setSize(size, size);
  }

  setShadow(isShadow: boolean, shadow: IconShadow = {}): void {
    const { node, iconSprite: sprite } = this;
    if (isShadow) this.#plain = { color: node.color, opacity: node.opacity, material: sprite?.material };
    const { material, ...look } = isShadow ? shadow : this.#plain;
    Object.assign(node, look);
    if (sprite && material !== undefined) sprite.material = material;
  }
}
