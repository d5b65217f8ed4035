import { ImageSource, Rectangle, Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { engine } from '../engine';
import { Node } from '../nodes/Node';
import { block, colorAt, openPicture, pixels } from '../testing/picture';
import { materials } from './materials';
import { Sprite } from './Sprite';

const world = openPicture();

const [red, green, blue, white] = ['#ff0000', '#00ff00', '#0000ff', '#ffffff'] as const;
const corners = () => pixels([red, green], [blue, white]);

async function sprite(fields: Partial<Sprite>, size: Partial<Node> = {}): Promise<Sprite> {
  const node = Object.assign(new Node(), { x: 100, y: 100, width: 40, height: 40 }, size);
  world.root.addChild(node);
  const component = node.addComponent(Sprite, fields);
  await engine.step(0.1);
  return component;
}

/** The colours of the four quarters around (100, 100), row by row from the top. */
const quarters = () => [90, 110].flatMap((x) => [110, 90].map((y) => ({ x, y }))).map(colorAt);

test.each([
  ['as it is', {}, ['ff0000', '0000ff', '00ff00', 'ffffff']],
  ['mirrored', { flipX: true }, ['00ff00', 'ffffff', 'ff0000', '0000ff']],
  ['upside down', { flipY: true }, ['0000ff', 'ff0000', 'ffffff', '00ff00']],
] as const)('a picture fills its node %s', async (_, fields, seen) => {
  await sprite({ frame: corners(), ...fields });
  // Column by column: left above, left below, right above, right below.
  expect(quarters()).toEqual(seen);
});

test('a picture cut out of a larger one fills its node, too', async () => {
  const { source } = corners();
  await sprite({ frame: new Texture({ source, frame: new Rectangle(1, 1, 1, 1) }) });
  expect(quarters()).toEqual(Array(4).fill('ffffff'));
});

test('the anchor moves the drawing, not the position', async () => {
  const { node } = await sprite({ frame: corners() });
  node.setAnchor(0, 0);
  await engine.step(0.1);
  expect([node.position, colorAt({ x: 101, y: 139 }), colorAt({ x: 99, y: 101 })]).toEqual([
    { x: 100, y: 100 },
    'ff0000',
    '000000',
  ]);
});

test('a sliced picture keeps its borders, a tiled one repeats', async () => {
  const { source } = pixels([red, green, red], [green, blue, green], [red, green, red]);
  const frame = new Texture({ source, defaultBorders: { left: 1, right: 1, top: 1, bottom: 1 } });
  const { node } = await sprite({ frame, type: 'sliced' });
  expect([colorAt({ x: 80, y: 119 }), colorAt({ x: 82, y: 119 }), colorAt({ x: 82, y: 82 })]).toEqual([
    'ff0000',
    '00ff00',
    '0000ff',
  ]);
  node.destroy();
  await sprite({ frame: corners(), type: 'tiled' });
  expect([80, 81, 82, 83].map((x) => colorAt({ x, y: 119 }))).toEqual([
    'ff0000',
    '00ff00',
    'ff0000',
    '00ff00',
  ]);
});

test('a new picture sizes its node when it is to, and null or a disabled component draws nothing', async () => {
  const component = await sprite({ frame: corners(), sizeMode: 'picture' });
  expect([component.node.width, component.node.height]).toEqual([2, 2]);
  component.node.setSize(40, 40);
  component.enabled = false;
  await engine.step(0.1);
  expect(quarters()).toEqual(Array(4).fill('000000'));
  component.enabled = true;
  await engine.step(0.1);
  component.frame = pixels([blue]);
  component.node.setSize(40, 40);
  await engine.step(0.1);
  expect(quarters()).toEqual(Array(4).fill('0000ff'));
  component.frame = null;
  await engine.step(0.1);
  expect(quarters()).toEqual(Array(4).fill('000000'));
  component.destroy();
  await engine.step(0.1);
});

test('opacity goes down the tree, colour stays with the node', async () => {
  const parent = block(world.root, 0xff0000, { x: 100, y: 100, width: 60, height: 60, opacity: 128 });
  block(parent, 0xffffff);
  await engine.step(0.1);
  expect([colorAt({ x: 75, y: 100 }), colorAt({ x: 100, y: 100 })]).toEqual(['800000', 'c08080']);
});

test('a grey picture is as bright as before, and its colours come back', async () => {
  const component = await sprite({ frame: pixels([red, '#00000000']) }, { color: 0xffff00 });
  const seen = async () => {
    await engine.step(0.1);
    return [90, 110].map((x) => colorAt({ x, y: 100 }));
  };
  component.grey = true;
  const [left = '', right] = await seen();
  expect([left.slice(0, 2), left.slice(2, 4), right]).toEqual([left.slice(2, 4), left.slice(4), '000000']);
  expect(parseInt(left, 16)).toBeGreaterThan(0x303030);
  component.grey = false;
  expect(await seen()).toEqual(['ff0000', '000000']);
});

test('a picture stays below the later ones of its node, whatever becomes of it', async () => {
  const lower = await sprite({ frame: pixels([red]) });
  lower.node.addComponent(Sprite, { frame: pixels([green]) });
  const changes = [
    () => (lower.type = 'sliced'),
    () => (lower.type = 'simple'),
    () => (lower.material = materials.fader),
    () => (lower.material = null),
  ];
  for (const change of changes) {
    change();
    await engine.step(0.1);
    expect(colorAt({ x: 100, y: 100 })).toBe('00ff00');
  }
});

test('a picture of an atlas repeats without a seam', async () => {
  const rows = Array.from({ length: 64 }, (_, y) =>
    Array.from({ length: 64 }, (_, x) => (x < 20 && y < 20 ? green : red)),
  );
  const resource = pixels(...rows).source.resource as HTMLCanvasElement;
  const source = new ImageSource({ resource, autoGenerateMipmaps: true });
  const frame = new Texture({ source, frame: new Rectangle(0, 0, 20, 20) });
  await sprite({ frame, type: 'tiled' }, { width: 150, height: 150 });
  const seen = new Set(Array.from({ length: 140 }, (_, i) => colorAt({ x: 30 + i, y: 100 })));
  expect([...seen]).toEqual(['00ff00']);
});
