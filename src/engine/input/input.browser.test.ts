import { beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { WAIT } from '#system/testing/wait';
import { Camera } from '../drawing/Camera';
import { Mask } from '../drawing/Mask';
import { engine } from '../engine';
import { Node } from '../nodes/Node';
import { screen } from '../screen';
import { finger } from '../testing/finger';
import { block, openPicture } from '../testing/picture';
import { DragRelay } from './DragRelay';
import { input } from './input';
import { TouchBlocker } from './TouchBlocker';
import { TOUCH_TYPES, type TouchEvent } from './TouchEvent';
import type { WheelTurn } from './WheelTurn';

const world = openPicture();
const heard: string[] = [];
let canvas: Node;

/** Writes down what reaches a node: "start button", and with a "^" for the capture phase. */
function hear(node: Node, capture = false): Node {
  const mark = capture ? '^' : '';
  for (const type of TOUCH_TYPES)
    node.on(type, () => heard.push(`${mark}${type.slice(6)} ${node.name}`), undefined, capture);
  return node;
}

const said = () => heard.splice(0);

beforeEach(() => {
  heard.length = 0;
  input.multiTouch = true;
  canvas = Object.assign(new Node('canvas'), { x: 100, y: 150, width: 200, height: 300 });
  world.root.addChild(canvas);
});

test('a touch goes to the topmost listener under it, down the capture phase and up the other', async () => {
  hear(hear(canvas, true));
  const below = hear(block(canvas, 0xff0000, { name: 'below', width: 60, height: 60 }));
  const item = hear(hear(block(canvas, 0x00ff00, { name: 'item' })), true);
  block(canvas, 0x0000ff, { name: 'deaf', width: 100, height: 100, zIndex: 1 });
  const { tap, down, up } = finger();
  const middle = { x: 100, y: 150 };
  await tap(middle);
  expect(said()).toEqual(
    ['start', 'end'].flatMap((type) => [
      `^${type} canvas`,
      `^${type} item`,
      `${type} item`,
      `${type} canvas`,
    ]),
  );

  const taps = async () => (await tap(middle), said()[1]);
  item.zIndex = -1;
  expect(await taps()).toBe('start below');
  below.touchPaused = true;
  expect(await taps()).toBe('^start item');
  item.scaleX = 0;
  expect(await taps()).toBe('start canvas');
  item.scaleX = 1;
  item.opacity = 0;
  expect(await taps()).toBe('^start item');
  // Released outside, the touch counts as cancelled.
  await down(middle);
  await up({ x: 140, y: 150 });
  expect(said().filter((line) => line.endsWith('end item') || line.endsWith('cancel item'))).toEqual([
    '^cancel item',
    'cancel item',
  ]);
});

test('a mask takes no touches where it hides, except for nodes lifted out of its reach', async () => {
  const frame = block(canvas, 0xff0000);
  frame.addComponent(Mask);
  const long = hear(block(frame, 0x00ff00, { name: 'long', width: 100 }));
  const { tap } = finger();
  await tap({ x: 105, y: 150 });
  await tap({ x: 130, y: 150 });
  expect(said()).toEqual(['start long', 'end long']);
  long.group = 'highlight';
  await tap({ x: 130, y: 150 });
  expect(said()).toEqual(['start long', 'end long']);
});

test('stopping a start silences the nodes after it, but neither its neighbours nor the end', async () => {
  const button = hear(block(canvas, 0xff0000, { name: 'button' }));
  canvas.on('touch-start', (event: TouchEvent) => event.stopPropagation(), undefined, true);
  hear(canvas, true);
  const { tap } = finger();
  await tap({ x: 100, y: 150 });
  expect(said()).toEqual(['^start canvas', '^end canvas', 'end button']);
  button.addComponent(TouchBlocker);
  hear(canvas);
  await tap({ x: 100, y: 150 });
  expect(said()).toEqual(['^start canvas', '^end canvas', 'end button']);
});

test.each(['item', 'canvas'])(
  'a filter may answer a cancel by another one on the target: %s',
  async (name) => {
    const item = hear(block(canvas, 0xff0000, { name: 'item' }));
    hear(canvas);
    const filter = (event: TouchEvent) => {
      event.target.emit('touch-cancel', event);
      event.stopPropagation();
    };
    for (const type of TOUCH_TYPES) canvas.on(type, filter, undefined, true);
    item.active = name === 'item';
    const { down, up } = finger();
    await down({ x: 100, y: 150 });
    await up({ x: 150, y: 250 });
    expect(said()).toEqual([`cancel ${name}`, `cancel ${name}`]);
  },
);

test.each([
  ['paused', (node: Node) => (node.touchPaused = true)],
  ['switched off', (node: Node) => (node.active = false)],
  ['destroyed', (node: Node) => node.destroy()],
])('a target that is %s in mid-touch hears no more; those above it hear the end', async (_, leave) => {
  const item = hear(block(hear(canvas), 0xff0000, { name: 'item' }));
  const { down, move, up } = finger();
  await down({ x: 100, y: 150 });
  said();
  leave(item);
  await move({ x: 150, y: 150 });
  await up({ x: 150, y: 150 });
  expect(said()).toEqual(['move canvas', 'end canvas']);
});

test('what a touch event has promised is done before the next one arrives', async () => {
  const button = block(canvas, 0xff0000);
  const order: string[] = [];
  button.on('touch-start', async () => {
    for (let i = 0; i < 10; i++) await Promise.resolve();
    order.push('unlocked');
  });
  button.on('touch-end', () => order.push('end'));
  await userEvent.click(engine.renderer!.canvas, { position: { x: 100, y: 150 } });
  expect(order).toEqual(['unlocked', 'end']);
});

test('places are design units from the lower left, and a node knows what is under the finger through its camera', async () => {
  const map = new Node('map');
  const mark = block(map, 0xff0000, { x: 500, y: 400 });
  world.root.addChild(map);
  const lens = Object.assign(new Node(), { x: 490, y: 400 });
  const camera = lens.addComponent(Camera, { root: map });
  world.root.addChild(lens);
  const places: unknown[] = [];
  mark.on('touch-start', ({ touch }: TouchEvent) => places.push(touch.location, touch.at(mark)));
  const { tap } = finger();
  for (const [zoom, x] of [
    [0.5, 109],
    [2, 138],
  ] as const) {
    camera.zoomRatio = zoom;
    await engine.step(0.1);
    await tap({ x, y: 150 });
    await tap({ x: x + 3, y: 150 });
    expect(places.splice(0)).toEqual([
      { x, y: 150 },
      { x: (x - 100) / zoom - 10, y: 0 },
    ]);
  }
});

test('fingers are told apart, and a second one is ignored while the board wants only one', async () => {
  const moves: [number, number][][] = [];
  canvas.on('touch-move', ({ touches }: TouchEvent) =>
    moves.push(touches.map(({ delta }) => [delta.x, delta.y])),
  );
  const [one, two] = [finger(1), finger(2)];
  await one.down({ x: 50, y: 50 });
  await two.down({ x: 150, y: 50 });
  await one.move({ x: 60, y: 50 });
  await two.move({ x: 150, y: 45 });
  await two.move({ x: 150, y: 45 });
  expect(moves.splice(0)).toEqual([
    [
      [10, 0],
      [0, 0],
    ],
    [
      [10, 0],
      [0, -5],
    ],
  ]);
  await two.up({ x: 150, y: 45 });
  input.multiTouch = false;
  await two.down({ x: 150, y: 50 });
  await two.move({ x: 150, y: 60 });
  expect(moves).toEqual([]);
  await one.up({ x: 60, y: 50 });
});

test('a tap stays a tap when the page changes its height under the finger', async () => {
  const host = engine.renderer!.canvas.parentElement!;
  const item = hear(block(canvas, 0xff0000, { name: 'item' }));
  const drags: boolean[] = [];
  item.on('touch-move', ({ touch }: TouchEvent) => drags.push(touch.isDrag()));
  const { down, move, up } = finger();
  await down({ x: 100, y: 150 });
  host.style.height = '400px';
  // The finger rests, but the lower edge of the canvas, from which positions are counted, is 100 units lower now.
  await move({ x: 101, y: 250 });
  await vi.waitUntil(() => screen.visible.height === 400, WAIT);
  await move({ x: 102, y: 250 });
  await up({ x: 102, y: 250 });
  host.style.height = '300px';
  await vi.waitUntil(() => screen.visible.height === 300, WAIT);
  expect([said(), drags]).toEqual([
    ['start item', 'move item', 'move item', 'end item'],
    [false, false],
  ]);
});

test('a node may leave its drags to another one, and keep its taps', async () => {
  const ground = hear(block(canvas, 0x00ff00, { name: 'ground', width: 100, height: 100 }));
  const mark = hear(block(canvas, 0xff0000, { name: 'mark' }));
  mark.addComponent(DragRelay, { to: ground });
  const { tap, down, move, up } = finger();
  await tap({ x: 100, y: 150 });
  expect(said()).toEqual(['start mark', 'end mark']);
  await down({ x: 100, y: 150 });
  for (const x of [105, 111, 120]) await move({ x, y: 150 });
  await up({ x: 120, y: 150 });
  expect(said()).toEqual([
    ...['start mark', 'move mark', 'cancel mark'],
    ...['start ground', 'move ground', 'end ground'],
  ]);
});

test('the wheel reaches the topmost node that wants it, and the page does not scroll', () => {
  const turned = vi.fn();
  canvas.on('wheel', ({ scrollY, location }: WheelTurn) => turned(scrollY, location));
  hear(block(canvas, 0xff0000, { width: 100 }));
  const target = engine.renderer!.canvas;
  const { left, bottom } = target.getBoundingClientRect();
  const event = new WheelEvent('wheel', {
    deltaY: -30,
    clientX: left + 100,
    clientY: bottom - 150,
    cancelable: true,
  });
  target.dispatchEvent(event);
  expect(turned).toHaveBeenCalledExactlyOnceWith(30, { x: 100, y: 150 });
  expect(event.defaultPrevented).toBe(true);
});

test('a key is heard once for each press, until somebody keeps it, but not in a panel above the game', () => {
  const keys: string[] = [];
  const endings = [
    input.onKey(({ key, stop }) => {
      keys.push(key);
      if (key === 'Back') stop();
    }),
    input.onKey(({ key }) => keys.push(`later ${key}`)),
  ];
  const panel = document.createElement('aside');
  document.body.append(panel);
  const press = (
    key: string,
    { target = document.body, ...more }: { target?: EventTarget; repeat?: true } = {},
  ) => target.dispatchEvent(new KeyboardEvent('keydown', { key, ...more, bubbles: true }));
  press('Escape');
  press('Escape', { repeat: true });
  press('Backspace', { target: panel });
  // The app around the game can send this one to the window.
  press('GoBack', { target: window });
  for (const end of endings) end();
  press('Escape');
  panel.remove();
  expect(keys).toEqual(['Escape', 'later Escape', 'Back']);
});
