import type { Texture } from 'pixi.js';
import type { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';

export interface KeySpriteFrame {
  readonly key: string;
  readonly spriteFrame: Texture;
}

/** Shows one picture of several, by its key. Without a picture for the key, the node hides itself. */
export class IconComponent extends Component {
  /** On the node, with the new key. */
  static readonly EVENT_CHANGE_ICON = 'changeIcon';

  /** Shows the pictures. */
  iconSprite: Sprite | null = null;
  /** Of two with the same key, the first counts. */
  icons: readonly KeySpriteFrame[] = [];
  #icon = '';

  get icon(): string {
    return this.#icon;
  }

  set icon(key: string) {
    this.setIcon(key);
  }

  /** A silent change shows the picture, but neither shows or hides the node nor tells of it. */
  setIcon(key: string, silent = false): void {
    this.#icon = key;
    const found = this.icons.find((icon) => icon.key === key);
    if (this.iconSprite) this.iconSprite.frame = found?.spriteFrame ?? null;
    if (silent) return;
    this.node.active = Boolean(found);
    this.node.emit(IconComponent.EVENT_CHANGE_ICON, key);
  }
}
