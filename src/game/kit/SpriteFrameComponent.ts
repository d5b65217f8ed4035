import { Rectangle, Texture } from 'pixi.js';
import { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';

/** The distance between two pictures of a sheet. */
const GAP = 1;

/** Changes the node's picture to another one of the same sheet. */
export class SpriteFrameComponent extends Component {
  /** Pictures are counted from 1, row by row. An unknown number is ignored. */
  setSpriteFrame(number: number): void {
    const sprite = this.node.getComponent(Sprite);
    if (!sprite) return;
    sprite.enabled = true;
    if (!sprite.frame || number < 1) return;
    const { frame, orig, source, trim } = sprite.frame;
    const [width, height] = [frame.width + GAP, frame.height + GAP];
    const perRow = Math.floor(orig.width / width);
    // A sheet with a single row has no next one.
    const row = orig.height === height ? 0 : Math.ceil(number / perRow) - 1;
    const place = { x: (number - row * perRow - 1) * width, y: row * height };
    const now = trim ?? { x: 0, y: 0 };
    if (place.x >= orig.width || place.y >= orig.height || (place.x === now.x && place.y === now.y)) return;
    sprite.frame = new Texture({
      source,
      orig,
      frame: new Rectangle(frame.x - now.x + place.x, frame.y - now.y + place.y, frame.width, frame.height),
      trim: new Rectangle(place.x, place.y, frame.width, frame.height),
    });
  }
}
