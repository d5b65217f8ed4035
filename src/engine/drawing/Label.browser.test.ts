import cyrillic from '@fontsource/nunito/files/nunito-cyrillic-800-normal.woff2?url';
import latin from '@fontsource/nunito/files/nunito-latin-800-normal.woff2?url';
import { expect, onTestFinished, test } from 'vitest';
import { engine } from '../engine';
import { Layout } from '../layout/Layout';
import { Node } from '../nodes/Node';
import { screen } from '../screen';
import { openPicture } from '../testing/picture';
import { Label } from './Label';
import { LabelOutline } from './LabelOutline';
import { setTypeface } from './typeface';

// The typefaces of the machine have letters of other sizes.
setTypeface({ family: 'Nunito', weight: '800', files: [latin, cyrillic] });
const world = openPicture();
const [WIDTH, HEIGHT] = [200, 300];

function label(fields: Partial<Label>, node: Partial<Node> = {}): Label {
  return Object.assign(new Node(), { x: 100, y: 150, ...node }).addComponent(Label, fields);
}

/** Where the next frame shows full red or full blue: its middle and its size. */
async function seen(color: 'red' | 'blue'): Promise<Record<'x' | 'y' | 'width' | 'height', number>> {
  await engine.step(0.1);
  const { gl } = engine.renderer!;
  const pixels = new Uint8Array(WIDTH * HEIGHT * 4);
  gl.readPixels(0, 0, WIDTH, HEIGHT, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
  const [xs, ys]: [number[], number[]] = [[], []];
  for (let i = 0; i < WIDTH * HEIGHT; i++) {
    if (pixels[4 * i + (color === 'red' ? 0 : 2)]! < 200) continue;
    xs.push(i % WIDTH);
    ys.push(Math.floor(i / WIDTH));
  }
  const [left, right] = [Math.min(...xs), Math.max(...xs) + 1];
  const [bottom, top] = [Math.min(...ys), Math.max(...ys) + 1];
  return { x: (left + right) / 2, y: (bottom + top) / 2, width: right - left, height: top - bottom };
}

const about = (value: number): number => expect.closeTo(value, -0.4) as number;

test('a text sizes its node before the drawing, never inside the setter, and to its latest words', async () => {
  const { node } = label({ fontSize: 20 });
  const text = node.getComponent(Label)!;
  text.string = 'Ёлка';
  const sizes: number[] = [];
  node.once('size', () => (text.string = 'Ёлка и ель\nи сосна'));
  node.on('size', () => sizes.push(node.height));
  expect(node.width).toBe(0);
  await engine.step(0.1);
  expect(sizes).toEqual([25, 50]);
});

test.each<[string, Partial<Label>, { x: number; y: number }]>([
  ['in the middle', {}, { x: 100, y: 150 }],
  ['in a corner', { overflow: 'clamp', horizontalAlign: 'right', verticalAlign: 'top' }, { x: 145, y: 185 }],
  ['with an outline as without', { outline: { color: 0, width: 5 } }, { x: 100, y: 150 }],
])('a capital stands %s', async (_, fields, place) => {
  const { node } = label(
    { string: 'Н', fontSize: 40, ...fields },
    { width: 120, height: 120, color: 0xff0000 },
  );
  world.root.addChild(node);
  expect(await seen('red')).toMatchObject({ x: about(place.x), y: about(place.y), height: about(28) });
});

test('a long text shrinks into its box, and tells its size when asked', async () => {
  const string = 'Объедини две одинаковые вещи';
  const text = label(
    { string, fontSize: 60, overflow: 'shrink' },
    { width: 150, height: 20, color: 0xff0000 },
  );
  expect(text.actualFontSize).toBeLessThan(12);
  text.node.height = 90;
  expect(text.actualFontSize).toBeGreaterThan(20);
  world.root.addChild(text.node);
  const { width, height } = await seen('red');
  expect([width > 100, width <= 150, height > 60, height <= 90]).toEqual([true, true, true, true]);
});

test('an outline has its own colour, and can be taken off', async () => {
  const { node } = label({ string: 'Н', fontSize: 40 }, { color: 0xff0000 });
  const outline = node.addComponent(LabelOutline, { color: 0x0000ff, width: 5 });
  world.root.addChild(node);
  const [letter, rim] = [await seen('red'), await seen('blue')];
  expect(rim).toEqual({ ...letter, width: about(letter.width + 10), height: about(letter.height + 10) });
  outline.enabled = false;
  expect((await seen('blue')).width).toBe(-Infinity);
});

test('a layout updated by call measures its labels first', () => {
  const row = new Node();
  for (const string of ['One', 'Two']) row.addChild(label({ string, fontSize: 20 }).node);
  row.addComponent(Layout, { type: 'horizontal', resizeMode: 'container' }).updateLayout();
  const [one, two] = row.children as [Node, Node];
  expect(one.width).toBeGreaterThan(20);
  expect(row.width).toBe(one.width + two.width);
});

test('letters are drawn for the pixels of the screen', async () => {
  const { node, picture } = label({ string: 'Sharp' });
  world.root.addChild(node);
  const fit = { fitWidth: true, fitHeight: true };
  onTestFinished(() => screen.fit({ ...fit, design: { width: WIDTH, height: HEIGHT } }));
  screen.fit({ ...fit, design: { width: WIDTH / 3, height: HEIGHT / 3 } });
  await engine.step(0.1);
  expect(picture!.resolution).toBeCloseTo(3);
  node.scale = 2;
  await engine.step(0.1);
  await engine.step(0.1);
  expect(picture!.resolution).toBeCloseTo(6);
});
