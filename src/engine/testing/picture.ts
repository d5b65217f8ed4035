import './world';
import { ImageSource, Texture } from 'pixi.js';
import { beforeAll, beforeEach } from 'vitest';
import { Sprite } from '../drawing/Sprite';
import { stage } from '../drawing/stage';
import { engine } from '../engine';
import type { Vec2 } from '../geometry';
import { Node } from '../nodes/Node';
import { screen } from '../screen';

const SIZE = { width: 200, height: 300 };

/** Opens the engine on a canvas of 200 by 300 pixels, one design unit each, with an empty scene for each test. */
export function openPicture(): { readonly root: Node } {
  const world = { root: new Node() };
  beforeAll(async () => {
    engine.manual = true;
    const host = document.createElement('div');
    Object.assign(host.style, { width: `${SIZE.width}px`, height: `${SIZE.height}px` });
    document.body.append(host);
    screen.fit({ design: SIZE, fitWidth: true, fitHeight: true });
    if (!engine.renderer) await engine.open(host);
  });
  beforeEach(() => {
    world.root.destroy();
    world.root = new Node('root');
    stage.show(world.root);
    world.root.becomeRoot();
  });
  return world;
}

/** The colour at a point of the screen. It can only be read right after a frame. */
export function colorAt({ x, y }: Vec2): string {
  const gl = engine.renderer!.gl;
  const pixel = new Uint8Array(4);
  gl.readPixels(Math.floor(x), Math.floor(y), 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return [...pixel.slice(0, 3)].map((part) => part.toString(16).padStart(2, '0')).join('');
}

/** A texture with these colours as its pixels, given row by row from the top. */
export function pixels(...rows: readonly (readonly string[])[]): Texture {
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [rows[0]!.length, rows.length];
  const context = canvas.getContext('2d')!;
  rows.forEach((row, y) =>
    row.forEach((color, x) => {
      context.fillStyle = color;
      context.fillRect(x, y, 1, 1);
    }),
  );
  return new Texture({ source: new ImageSource({ resource: canvas, scaleMode: 'nearest' }) });
}

/** A child node of one colour. */
export function block(parent: Node, color: number, fields: Partial<Node> = {}): Node {
  const node = Object.assign(new Node(), { width: 20, height: 20, color }, fields);
  node.addComponent(Sprite, { frame: Texture.WHITE });
  parent.addChild(node);
  return node;
}
