import { expect, test, vi } from 'vitest';
import { engine } from '../engine';
import type { Vec2 } from '../geometry';
import { Node } from '../nodes/Node';
import { screen } from '../screen';
import { block, colorAt, openPicture } from '../testing/picture';
import { near } from '../testing/world';
import { Camera } from './Camera';
import { Canvas } from './Canvas';
import { fromScreen, stage, toScreen } from './stage';

const world = openPicture();

function hit(point: Vec2): Node | undefined {
  for (const node of stage.fromTop()) {
    const { x, y } = fromScreen(node, point);
    if (Math.abs(x) <= node.width / 2 && Math.abs(y) <= node.height / 2) return node;
  }
  return undefined;
}

/** A map with a mark on it, seen through a camera, and a dim layer over both. */
function buildMap() {
  const map = new Node('map');
  const mark = block(map, 0xff0000, { x: 500, y: 400 });
  world.root.addChild(map);
  const dim = block(world.root, 0x222222, { x: 100, y: 150, width: 200, height: 300, active: false });
  const lens = Object.assign(new Node('camera'), { x: 490, y: 400 });
  const camera = lens.addComponent(Camera, { root: map, groups: ['mapHighlight'] });
  world.root.addChild(lens);
  return { mark, dim, camera };
}

test('a map node keeps its place in the world and is hit where the camera draws it', async () => {
  const { mark, camera } = buildMap();
  const places = [
    [0.5, { x: 105, y: 150 }],
    [2, { x: 120, y: 150 }],
  ] as const;
  for (const [zoom, seen] of places) {
    camera.zoomRatio = zoom;
    await engine.step(0.1);
    expect([mark.toWorld(), camera.toScreen(mark.toWorld()), toScreen(mark)]).toEqual([
      { x: 500, y: 400 },
      seen,
      seen,
    ]);
    expect([colorAt(seen), hit(seen)]).toEqual(['ff0000', mark]);
    expect(colorAt({ x: seen.x + 10 * zoom + 2, y: seen.y })).toBe('000000');
  }
  expect(camera.toWorld({ x: 100, y: 150 })).toEqual({ x: 490, y: 400 });
});

test('a node lifted into "mapHighlight" is drawn on the map, above the dim layer, and moves with the camera', async () => {
  const { mark, dim, camera } = buildMap();
  const panel = Object.assign(new Node('panel'), { x: 70, scale: 2 });
  world.root.addChild(panel);
  const cursor = block(panel, 0x00ff00, { width: 4, height: 4, group: 'mapHighlight' });
  cursor.position = panel.toLocal(mark.toWorld());
  dim.active = true;
  for (const x of [490, 460]) {
    camera.node.x = x;
    await engine.step(0.1);
    const seen = { x: 600 - x, y: 150 };
    expect([colorAt(seen), hit(seen), colorAt({ x: seen.x + 8, y: 150 })]).toEqual([
      '00ff00',
      cursor,
      '222222',
    ]);
  }
  // Above the dim layer, a node of the map keeps its place on the screen. Afterwards it is below the layer again.
  mark.group = 'highlight';
  await engine.step(0.1);
  expect(colorAt({ x: 140, y: 150 })).toBe('ff0000');
  mark.group = cursor.group = 'default';
  await engine.step(0.1);
  expect(colorAt({ x: 140, y: 150 })).toBe('222222');
});

test('a group draws a lifted child of a lifted node once, in tree order, and again after a move', async () => {
  const window = block(world.root, 0x000000, { x: 50, y: 50, width: 60, height: 60, group: 'highlight' });
  const above = block(world.root, 0x0000ff, { x: 50, y: 50, width: 60, height: 60 });
  const child = block(window, 0xffffff, { opacity: 128, group: 'highlight' });
  await engine.step(0.1);
  expect([colorAt({ x: 50, y: 50 }), hit({ x: 50, y: 50 })]).toEqual(['808080', child]);
  const late = block(window, 0xff0000, { x: 20 });
  const other = new Node('other');
  world.root.addChild(other);
  other.addChild(window);
  await engine.step(0.1);
  expect([colorAt({ x: 70, y: 50 }), hit({ x: 70, y: 50 })]).toEqual(['ff0000', late]);
  window.group = child.group = '';
  await engine.step(0.1);
  expect([window.group, child.group, hit({ x: 50, y: 50 })]).toEqual(['default', 'default', child]);
  other.siblingIndex = 0;
  await engine.step(0.1);
  expect([colorAt({ x: 50, y: 50 }), hit({ x: 50, y: 50 })]).toEqual(['0000ff', above]);

  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  window.group = 'nowhere';
  expect([window.group, warn.mock.calls.length]).toEqual(['default', 1]);
  warn.mockRestore();
});

test('a canvas covers the screen whichever way its design fits, and tells its size', () => {
  const node = new Node('Canvas');
  const canvas = node.addComponent(Canvas, { design: { width: 100, height: 100 } });
  world.root.addChild(node);
  const sized = vi.fn();
  node.on('size', sized);
  const fits = [
    [true, false, 100, 150],
    [false, true, 200 / 3, 100],
    [true, true, 100, 150],
    [false, false, 200 / 3, 100],
  ] as const;
  for (const [fitWidth, fitHeight, width, height] of fits) {
    Object.assign(canvas, { fitWidth, fitHeight });
    expect([node.width, node.height]).toEqual([expect.closeTo(width), expect.closeTo(height)]);
    expect(node.worldBox()).toEqual(near({ x: 0, y: 0, width, height }));
    expect(node.worldScale()).toEqual({ x: 1, y: 1 });
  }
  expect(sized).toHaveBeenCalled();
  screen.fit({ design: { width: 200, height: 300 }, fitWidth: true, fitHeight: true });
});
