import type { Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { engine } from '../engine';
import { colorAt, openPicture, pixels } from '../testing/picture';
import { child } from '../testing/world';
import { type TileFrame, TileLayer } from './TileLayer';

const world = openPicture();
const [RED, GREEN, BLUE, WHITE, BLACK] = ['ff0000', '00ff00', '0000ff', 'ffffff', '000000'];

const layer = () => child(world.root, 'layer', { x: 100, y: 100 }).addComponent(TileLayer);

test('cells stand on their diamond, the lower ones over the upper, ids without a picture stay empty', async () => {
  const textures: Texture[] = [];
  const frames = new Map<number, TileFrame>();
  const gids = [1, 2, 9, 2];
  layer().setup({ cols: 2, rows: 2, gids, tileWidth: 40, tileHeight: 20, textures, frames });
  await engine.step(0.1);
  textures.push(
    pixels(
      ...Array<string[]>(30).fill([
        ...Array<string>(40).fill('#ff0000'),
        ...Array<string>(40).fill('#0000ff'),
      ]),
    ),
  );
  frames.set(1, { texture: 0, x: 0, y: 0, width: 40, height: 30 });
  frames.set(2, { texture: 0, x: 40, y: 0, width: 40, height: 30 });
  await engine.step(0.1);
  // Lower left corners of the four: (80, 100), (100, 90), (60, 90), (80, 80).
  const places = {
    first: [85, 125],
    hidden: [105, 105],
    second: [135, 95],
    empty: [65, 115],
    last: [85, 85],
    below: [100, 79],
  };
  expect(Object.values(places).map(([x = 0, y = 0]) => colorAt({ x, y }))).toEqual([
    RED,
    BLUE,
    BLUE,
    BLACK,
    BLUE,
    BLACK,
  ]);
});

test.each([
  ['none', 0, [RED, GREEN, BLUE, WHITE]],
  ['horizontally, stored with a sign', 0x80000000 | 0, [GREEN, RED, WHITE, BLUE]],
  ['vertically', 0x40000000, [BLUE, WHITE, RED, GREEN]],
  ['diagonally', 0x20000000, [RED, BLUE, GREEN, WHITE]],
  ['a quarter turn clockwise', 0xa0000000, [BLUE, RED, WHITE, GREEN]],
])('a tile is flipped %s', async (_, flags, corners) => {
  const [red, green, blue, white] = ['#ff0000', '#00ff00', '#0000ff', '#ffffff'];
  const half = (left: string, right: string) => [
    ...Array<string>(20).fill(left),
    ...Array<string>(20).fill(right),
  ];
  const top = Array<string[]>(20).fill(half(red, green));
  const picture = pixels(...top, ...Array<string[]>(20).fill(half(blue, white)));
  layer().setup({
    cols: 1,
    rows: 1,
    gids: [flags | 5],
    tileWidth: 40,
    tileHeight: 40,
    textures: [picture],
    frames: new Map([[5, { texture: 0, x: 0, y: 0, width: 40, height: 40 }]]),
  });
  await engine.step(0.1);
  const seen = [110, 90].flatMap((y) => [90, 110].map((x) => colorAt({ x, y })));
  expect(seen).toEqual(corners);
});
