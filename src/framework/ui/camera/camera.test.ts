import { afterEach, expect, test, vi } from 'vitest';
import { Camera } from '#engine/drawing/Camera';
import { engine } from '#engine/engine';
import type { Vec2 } from '#engine/geometry';
import { pathOf, Touch } from '#engine/input/Touch';
import { TouchEvent, type TouchType } from '#engine/input/TouchEvent';
import { WheelTurn } from '#engine/input/WheelTurn';
import type { Node } from '#engine/nodes/Node';
import { platform } from '#engine/platform';
import { screen } from '#engine/screen';
import { child, near, testRoot } from '#engine/testing/world';
import { CameraControl } from './CameraControl';
import { CameraControlComponent } from './CameraControlComponent';
import { CompositeCameraHandler } from './CompositeCameraHandler';
import { FollowerCameraControlComponent } from './FollowerCameraControlComponent';

const native = { ...platform };
afterEach(() => {
  Object.assign(platform, native);
  screen.resize({ width: 720, height: 1280 });
});

/** A screen of 720 by 1280 over a map of 4000 by 4000. */
function openMap(fields: Partial<CameraControlComponent> = {}) {
  const canvas = child(testRoot(), 'Canvas', { width: 720, height: 1280, x: 360, y: 640 });
  const target = child(canvas, 'map', { width: 4000, height: 4000 });
  const control = child(canvas, 'control', { width: 720, height: 1280 });
  const camera = child(control, 'camera').addComponent(CameraControlComponent, { target, ...fields });
  const log: string[] = [];
  for (const event of Object.values(CameraControl.Event))
    camera.events.on(event, (value: unknown) =>
      log.push(event === CameraControl.Event.State ? `${event} ${String(value)}` : event),
    );
  return { canvas, target, control, camera, log };
}

function hand(control: Node) {
  const touches: Touch[] = [];
  const send = (type: TouchType, touch: Touch) => new TouchEvent(type, touch, [...touches]).send();
  return {
    down(location: Vec2): Touch {
      const touch = new Touch(touches.length, location, pathOf(control));
      touches.push(touch);
      send('touch-start', touch);
      return touch;
    },
    move(touch: Touch, x: number, y: number): void {
      touch.moveTo({ x: touch.location.x + x, y: touch.location.y + y });
      send('touch-move', touch);
    },
    up(touch: Touch, type: TouchType = 'touch-end'): void {
      touches.splice(touches.indexOf(touch), 1);
      send(type, touch);
    },
  };
}

const turn = (control: Node, location: Vec2, notches: number) =>
  new WheelTurn(pathOf(control), location, { x: 0, y: notches * 100 }, notches).send();

/** The point of the map that is seen at a place of the screen. */
const seen = (camera: CameraControlComponent, place: Vec2): Vec2 => {
  const { x, y } = camera.node.need(Camera).toWorld(place);
  return camera.target!.toLocal({ x, y });
};

test('the wheel zooms about the pointer, a touchpad in smaller steps', () => {
  const { control, camera, log } = openMap();
  const place = { x: 100, y: 1100 };
  const before = seen(camera, place);
  expect(camera.zoomRatio).toBe(2.5);
  turn(control, place, -1);
  expect([camera.zoomRatio, seen(camera, place)]).toEqual([expect.closeTo(2.38), near({ ...before })]);
  expect(log).toEqual(['move', 'zoom']);
  turn(control, place, 0.1);
  expect(camera.zoom).toBeCloseTo(95.5);
  turn(control, place, 7);
  expect(camera.zoom).toBe(100);
});

test.each([
  [15, 'idle'],
  [16, 'inertia'],
])('a flick of %i units leaves the camera in the state "%s"', async (speed, state) => {
  const { control, camera } = openMap({ minZoom: 1, maxZoom: 1 });
  const { down, move, up } = hand(control);
  const touch = down({ x: 300, y: 300 });
  move(touch, speed - 5, 5);
  expect(camera.position).toEqual({ x: 5 - speed, y: -5 });
  up(touch);
  expect(camera.state).toBe(state);
  const { x } = camera.position;
  for (let i = 0; i < 60; i++) await engine.step(1 / 60);
  expect([camera.state, camera.position.x < x]).toEqual(['idle', state === 'inertia']);
});

test('a touch stops a map that drifts, and a finger that has rested does not fling it', async () => {
  const { control, camera } = openMap({ minZoom: 1, maxZoom: 1 });
  const { down, move, up } = hand(control);
  const fling = async (rest: number) => {
    const touch = down({ x: 300, y: 300 });
    move(touch, 50, 0);
    await engine.step(rest);
    up(touch);
    return camera.state;
  };
  expect(await fling(0.01)).toBe('inertia');
  up(down({ x: 300, y: 300 }));
  expect(camera.state).toBe('idle');
  expect(await fling(0.2)).toBe('idle');
});

test('two fingers hold the map between them; it drifts only after the last one', () => {
  const { control, camera, log } = openMap({ zoom: 50 });
  const { down, move, up } = hand(control);
  const [first, second] = [down({ x: 260, y: 640 }), down({ x: 460, y: 640 })];
  move(first, -1, 0);
  move(second, 1, 0);
  const places = () => [first, second].map(({ location }) => seen(camera, location));
  const [left, right] = places();
  const ratio = camera.zoomRatio;
  for (let i = 0; i < 10; i++) {
    move(first, -5, 0);
    move(second, 5, 0);
  }
  expect(camera.zoomRatio / ratio).toBeCloseTo(302 / 202);
  expect(places().map(({ x }) => Math.round(x))).toEqual([left, right].map((point) => Math.round(point!.x)));
  move(second, 100, 0);
  log.length = 0;
  up(first);
  expect([log.splice(0), camera.state]).toEqual([['zoom-end'], 'control']);
  up(second);
  expect([log, camera.state]).toEqual([['state inertia'], 'inertia']);
});

test('a third finger neither moves nor zooms the map that two others hold', () => {
  const { control, camera } = openMap({ zoom: 50 });
  const { down, move } = hand(control);
  const [first, second, third] = [
    down({ x: 260, y: 640 }),
    down({ x: 460, y: 640 }),
    down({ x: 460, y: 1200 }),
  ];
  for (const touch of [first, second]) move(touch, 1, 0);
  const look = () => [camera.zoomRatio, camera.position];
  const before = look();
  move(third, 50, 0);
  expect(look()).toEqual(before);
});

test('two fingers leave the size of a map that has only one, and do not fling it when they are cancelled', () => {
  const { control, camera } = openMap({ minZoom: 1, maxZoom: 1 });
  const { down, move, up } = hand(control);
  const touches = [down({ x: 100, y: 300 }), down({ x: 400, y: 300 })];
  for (const touch of touches) move(touch, 100, 0);
  expect([camera.zoom, camera.zoomRatio, camera.position]).toEqual([0, 1, { x: -100, y: 0 }]);
  for (const touch of touches) up(touch, 'touch-cancel');
  expect(camera.state).toBe('idle');
});

test.each([
  ['inside the edges', 0, { x: 2000 - 360, y: 2000 - 640 }],
  ['with an edge in the middle', 0.5, { x: 2000, y: 2000 }],
  ['beyond the map', 1, { x: 2000 + 360, y: 2000 + 640 }],
])('the borders keep the view %s', (_, border, end) => {
  const borders = { borderLeft: border, borderRight: border, borderTop: border, borderBottom: border };
  const { camera } = openMap({ minZoom: 1, maxZoom: 1, ...borders });
  camera.position = { x: 9000, y: 9000 };
  expect(camera.position).toEqual(end);
  camera.position = { x: -9000, y: -9000 };
  expect(camera.position).toEqual({ x: -end.x, y: -end.y });
});

test('a phone that is turned at the edge of the map does not look beyond it', () => {
  const { camera } = openMap({ minZoom: 1, maxZoom: 1, borderRight: 0 });
  camera.position = { x: 9000, y: 0 };
  screen.resize({ width: 1280, height: 720 });
  expect(camera.position.x).toBeCloseTo(2000 - camera.node.width / 2);
});

test('a scripted move tells its beginning and its end, and ends the following of a node', async () => {
  const { canvas, camera, log } = openMap();
  const walker = child(canvas, 'walker', { width: 100, height: 200, anchorY: 0 });
  await engine.step(0);
  log.length = 0;
  camera.followToNode(walker);
  expect(camera.position).toEqual({ x: 0, y: 0 });
  walker.x = 300;
  expect([log.splice(0), camera.position]).toEqual([
    ['state follow', 'move-start', 'move'],
    { x: 300, y: 100 },
  ]);
  await camera.setPosition({ x: 300, y: 100 });
  expect([log, camera.state]).toEqual([[], 'follow']);
  const arrived = camera.setPosition({ x: -200, y: 0 }, 0.2);
  walker.x = 700;
  for (let i = 0; i < 4; i++) await engine.step(0.1);
  await arrived;
  expect(camera.position).toEqual({ x: -200, y: 0 });
  expect([...new Set(log)]).toEqual(['state idle', 'move-end', 'move-start', 'move']);
  expect(log.at(-1)).toBe('move-end');
});

test('a phone has its own zoom, of which those hear who were loaded after the camera, such as a second one', async () => {
  Object.assign(platform, { browser: true, native: false, mobile: true });
  const mobileConfig = { useException: true, maxZoom: 1.1, zoom: 50 };
  const { canvas, camera } = openMap({ zoomExceptions: { mobileConfig } });
  const second = child(canvas, 'second');
  second.addComponent(FollowerCameraControlComponent, { target: camera });
  const [first, last] = [{ handle: vi.fn() }, { handle: vi.fn() }];
  new CompositeCameraHandler({ cameraControl: camera, events: ['zoom'], handlers: [first, last] });
  await engine.step(0.1);
  expect([camera.zoomRatio, second.need(Camera).zoomRatio]).toEqual([0.6, 0.6]);
  camera.position = { x: 30, y: 40 };
  expect(second.position).toEqual({ x: 30, y: 40 });
  for (const { handle } of [first, last]) expect(handle.mock.calls).toEqual([['zoom', 50, 0.6]]);
});
