import { Rectangle, Texture, TextureSource } from 'pixi.js';
import { expect, test } from 'vitest';
import { Sprite } from '#engine/drawing/Sprite';
import { tree } from '#engine/scenes/tree';
import { SpriteFrameComponent } from './SpriteFrameComponent';

/** Creates cells of 100 by 50 pixels with a gap of one pixel, which are a part of a larger picture. */
function sheet(columns: number, rows: number) {
  const cell = { width: 100, height: 50 };
  const frame = new Texture({
    source: new TextureSource({ width: 1000, height: 1000 }),
    frame: new Rectangle(7, 9, cell.width, cell.height),
    orig: new Rectangle(0, 0, columns * 101, rows * 51),
    trim: new Rectangle(0, 0, cell.width, cell.height),
  });
  const node = tree('flag');
  const sprite = node.addComponent(Sprite, { frame });
  const view = node.addComponent(SpriteFrameComponent);
  return (number: number) => {
    view.setSpriteFrame(number);
    const { frame, trim } = sprite.frame!;
    return [frame.x - 7, frame.y - 9, trim.x, trim.y];
  };
}

test('pictures of a sheet are counted row by row, and an unknown number changes nothing', () => {
  const row = sheet(4, 1);
  expect([3, 5, 0].map(row)).toEqual(Array(3).fill([202, 0, 202, 0]));
  const rows = sheet(2, 3);
  expect([3, 6, 7, 1].map(rows)).toEqual([
    [0, 51, 0, 51],
    [101, 102, 101, 102],
    [101, 102, 101, 102],
    [0, 0, 0, 0],
  ]);
});
