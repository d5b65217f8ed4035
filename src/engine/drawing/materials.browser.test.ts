import { expect, test, vi } from 'vitest';
import { engine } from '../engine';
import { block, colorAt, openPicture, pixels } from '../testing/picture';
import { child } from '../testing/world';
import { Camera } from './Camera';
import { materials } from './materials';
import { Sprite } from './Sprite';
import { TileLayer } from './TileLayer';

const world = openPicture();
const [RED, BLACK] = ['ff0000', '000000'];

/** A picture of 80 by 80 around (100, 100). */
function card(material: keyof typeof materials) {
  const node = block(world.root, 0xff0000, { x: 100, y: 100, width: 80, height: 80 });
  const sprite = node.getComponent(Sprite)!;
  sprite.material = materials[material];
  return { node, sprite, material: sprite.material! };
}

test('each picture has settings of its own, by name, and draws plainly again without a material', async () => {
  const { sprite, material } = card('rounded');
  expect([material.defines('radius'), material.defines('limits')]).toEqual([true, false]);
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  material.set('limits', { x: 0, y: 0 });
  expect(warn).toHaveBeenCalledWith("Not found property 'limits' of the material 'rounded'");
  material.set('size', { x: 80, y: 80 });
  material.set('radius', 40);
  sprite.material = materials.rounded;
  expect(sprite.material).not.toBe(material);
  await engine.step(0.1);
  expect(colorAt({ x: 62, y: 62 })).toBe(RED);
  sprite.material?.set('size', { x: 80, y: 80 });
  sprite.material?.set('radius', 40);
  await engine.step(0.1);
  expect(
    [
      { x: 62, y: 62 },
      { x: 62, y: 100 },
      { x: 137, y: 137 },
    ].map(colorAt),
  ).toEqual([BLACK, RED, BLACK]);
  sprite.material = null;
  await engine.step(0.1);
  expect(colorAt({ x: 62, y: 62 })).toBe(RED);
  sprite.material = material;
  await engine.step(0.1);
  expect([sprite.material, colorAt({ x: 62, y: 62 })]).toEqual([material, BLACK]);
});

test('a fader knows the heights of the world, through a camera and on a turned node too', async () => {
  const { node, material } = card('fader');
  material.set('limits', { x: 100, y: 1000 });
  node.angle = 90;
  const below = { x: 100, y: 95 };
  const above = { x: 100, y: 139 };
  await engine.step(0.1);
  expect(colorAt(below)).toBe(BLACK);
  expect(parseInt(colorAt(above).slice(0, 2), 16)).toBeGreaterThan(240);
  // The camera looks 10 units lower: all is seen 10 units higher.
  child(world.root, 'camera', { x: 100, y: 140 }).addComponent(Camera, { root: node });
  await engine.step(0.1);
  expect([colorAt({ x: 100, y: 105 }), colorAt({ x: 100, y: 109 })]).toEqual([BLACK, BLACK]);
  expect(parseInt(colorAt({ x: 100, y: 149 }).slice(0, 2), 16)).toBeGreaterThan(240);
});

test('a border shows its part of the picture over the whole node and fades one edge', async () => {
  const { sprite, material } = card('border');
  sprite.node.color = 0xffffff;
  sprite.frame = pixels(['#ff0000', '#00ff00', '#0000ff', '#ffffff']);
  material.set('renderFrom', { x: 0.25, y: 0 });
  material.set('renderTo', { x: 0.75, y: 1 });
  await engine.step(0.1);
  const seen = () => [62, 90, 110, 138].map((x) => colorAt({ x, y: 100 }));
  expect(seen()).toEqual(['00ff00', '00ff00', '0000ff', '0000ff']);
  material.set('gradientX', { x: 0, y: 0.5 });
  await engine.step(0.1);
  const [, , inner, outer] = seen();
  expect(parseInt(inner!, 16)).toBeGreaterThan(0xa0);
  expect(parseInt(outer!, 16)).toBeLessThan(0x20);
});

test.each([
  ['wave-show', [BLACK, BLACK], [RED, BLACK], [RED, RED]],
  ['wave-hide', [RED, RED], [BLACK, RED], [BLACK, BLACK]],
] as const)('%s spreads from its point over a whole tile layer', async (name, start, middle, end) => {
  const layer = child(world.root, 'layer', { x: 100, y: 150 }).addComponent(TileLayer);
  layer.setup({
    cols: 1,
    rows: 1,
    gids: [1],
    tileWidth: 200,
    tileHeight: 300,
    textures: [pixels(...Array<string[]>(300).fill(Array<string>(200).fill('#ff0000')))],
    frames: new Map([[1, { texture: 0, x: 0, y: 0, width: 200, height: 300 }]]),
  });
  layer.material = materials[name];
  layer.material?.set('scale', 20);
  layer.material?.set('offset', { x: -90, y: 0 });
  const seen = async (time: number) => {
    layer.material?.set('time', time);
    await engine.step(0.1);
    return [
      { x: 10, y: 150 },
      { x: 190, y: 150 },
    ].map(colorAt);
  };
  expect([await seen(0), await seen(0.4), await seen(1)]).toEqual([start, middle, end]);
});
