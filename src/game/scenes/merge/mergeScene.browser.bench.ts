import '../../prefabs';
import '../main/mainScene';
import '../start/startScene';
import './mergeScene';
import {
  CanvasTextMetrics,
  Container,
  NineSliceSprite,
  Sprite,
  Text,
  TextStyle,
  TilingSprite,
} from 'pixi.js';
import { beforeAll, vi } from 'vitest';
import { Input } from '#board/input/Input';
import { EntitySystem } from '#board/systems/EntitySystem';
import { DestroySystem } from '#board/systems/DestroySystem';
import { TaskInputHandler } from '#board/systems/task-system/TaskInputHandler';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { stage } from '#engine/drawing/stage';
import { engine } from '#engine/engine';
import { frames } from '#engine/frames';
import type { Node } from '#engine/nodes/Node';
import { NodeView } from '#engine/nodes/NodeView';
import { scenes } from '#engine/scenes/scenes';
import { countObjects } from '#engine/testing/countObjects';
import { ServiceGateway } from '#framework/gateway/ServiceGateway';
import { Autosave } from '#framework/storage/Autosave';
import { figure, ratioOf } from '#system/testing/figures';
import { fullBoard } from '../../merge/testing/fullBoard';
import { PLAYER } from '../../merge/testing/storeWith';
import { services } from '../../services/services';
import { MergeSceneComponent } from './MergeSceneComponent';

/** Knows who the player is; all else is on the device. */
class DeviceGateway extends ServiceGateway {
  override get = async (path: string) => (path === '/users' ? { id: PLAYER } : null);
  override post = async () => ({ token: 'secret' });
  override put = async () => ({ progress: null });
  override patch = async () => null;
}

const WAIT = { timeout: 60_000 };
let scene: MergeSceneComponent;

beforeAll(async () => {
  // So small that drawing takes little time, even if the processor has to do it.
  document.body.style.cssText = 'margin: 0; width: 9px; height: 19px';
  const di = new DI({
    ...services,
    ServiceGateway: one(() => new DeviceGateway()),
    Autosave: one(() => new Autosave({ store: fullBoard() })),
  });
  Inject.setRegistry(new DIInjectRegistry(di));
  await engine.start(document.body);
  await vi.waitUntil(() => scenes.current.name === 'Main', WAIT);
  await di.create('ActionManager').run('LoadMergeScene');
  scene = scenes.current.need(MergeSceneComponent);
  engine.manual = true;
  await rest();
}, 120_000);

/** Runs frames until nothing moves on the board. */
async function rest(): Promise<void> {
  for (let frame = 0; frame < 1000; frame++) {
    await engine.step(0.1);
    if (frame > 1 && scene.game.isStandby()) return;
  }
  throw new Error('The board does not come to rest');
}

function showFrame(): void {
  frames.act(1 / 60);
  frames.place();
  engine.renderer!.render(stage.view);
}

/** What a container of the scene draws itself, as PixiJS alone would. */
function copyOf(view: Container): Container | null {
  if (view instanceof NodeView) return view.quad && new Sprite({ texture: view.quad.texture, anchor: 0.5 });
  if (view instanceof Sprite) return new Sprite({ texture: view.texture, anchor: 0.5 });
  if (view instanceof Text) return new Text({ text: view.text, style: view.style });
  if (!(view instanceof NineSliceSprite || view instanceof TilingSprite)) return null;
  const { texture, anchor, width, height } = view;
  if (view instanceof TilingSprite) return new TilingSprite({ texture, anchor, width, height });
  const { leftWidth, rightWidth, topHeight, bottomHeight } = view;
  const borders = { leftWidth, rightWidth, topHeight, bottomHeight };
  return new NineSliceSprite({ texture, anchor, width, height, ...borders });
}

/** The pictures below a container in one list, each in its place. */
function copiesOf(view: Container): Container[] {
  if (!view.visible) return [];
  const copy = copyOf(view);
  copy?.setFromMatrix(view.worldTransform);
  return [...(copy ? [copy] : []), ...view.children.flatMap(copiesOf)];
}

figure('A frame of the full board at rest', { unit: '× bare PixiJS', aim: 1.25 }, () => {
  const bare = new Container({ children: copiesOf(stage.view) });
  const renderer = engine.renderer!;
  const { gl } = renderer;
  const pixel = new Uint8Array(4);
  /** Waits until all is drawn. */
  const finish = () => gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  const ours = () => {
    showFrame();
    finish();
  };
  // The guests breathe: PixiJS sends all sprites to the graphics card again as soon as one has moved.
  const [first] = bare.children;
  const theirs = () => {
    first!.x += 0.01;
    renderer.render(bare);
    finish();
  };
  return ratioOf(ours, theirs);
});

figure('Draw calls of the full board at rest', { unit: 'calls', aim: 12 }, () => {
  const { gl } = engine.renderer!;
  const calls = [vi.spyOn(gl, 'drawElements'), vi.spyOn(gl, 'drawArrays')];
  showFrame();
  const count = calls.reduce((sum, { mock }) => sum + mock.calls.length, 0);
  for (const call of calls) call.mockRestore();
  return count;
});

const nodesOf = (node: Node): Node[] => [node, ...node.children.flatMap(nodesOf)];

figure(
  'Nodes made or destroyed while the board rests for 20 seconds',
  { unit: 'nodes', aim: 0 },
  async () => {
    let [last, changes] = [new Set(nodesOf(scenes.current)), 0];
    for (let frame = 0; frame < 20 * 60; frame++) {
      await engine.step(1 / 60);
      const now = new Set(nodesOf(scenes.current));
      changes += [...now].filter((node) => !last.has(node)).length;
      changes += [...last].filter((node) => !now.has(node)).length;
      last = now;
    }
    return changes;
  },
);

/** Puts a new item into a free cell. */
function put(type: string) {
  const { grid } = scene.game.world.getComponent('tiles')!;
  const cell = grid.findCell(({ isAvailableForSetEntity }) => isAvailableForSetEntity);
  if (!cell) throw new Error('The board is full');
  const entity = scene.game.getSystem(EntitySystem).createEntity(type);
  cell.setEntity(entity);
  return { grid, cell, entity };
}

/** Takes items off the board as if they had been handed in. */
async function clear(rows: readonly number[]): Promise<void> {
  const { grid } = scene.game.world.getComponent('tiles')!;
  for (const cell of rows.flatMap((row) => grid.cells[row] ?? [])) {
    const entity = cell?.getEntity();
    if (!cell || !entity) continue;
    cell.setEntity(null);
    scene.game.world.pushState(DestroySystem.STATE_DESTROY, { grid, cell, entity });
  }
  void scene.game.process();
  await rest();
}

async function merge(): Promise<void> {
  const [{ grid, cell: startCell, entity }, { cell, entity: other }] = [put('palm-box-1'), put('palm-box-1')];
  void scene.game.process();
  await rest();
  const drag = { grid, startCell, cell, entity };
  scene.input(Input.TYPE_DRAG_START, drag);
  scene.input(Input.TYPE_DRAG, drag);
  scene.input(Input.TYPE_DROP, drag, { force: true });
  await rest();
  if (startCell.isFill || cell.getEntity() === other) throw new Error('The items do not merge');
  await clear([cell.row]);
}

async function handIn(): Promise<void> {
  const tasks = () => scene.game.world.getComponent('tasks')!.availableTasks;
  const [task] = tasks();
  if (!task) throw new Error('Nobody wants anything');
  for (const [type, count] of Object.entries(task.parts)) for (let i = 0; i < count; i++) put(type);
  void scene.game.process();
  await rest();
  scene.input(TaskInputHandler.INPUT_TYPE, { task });
  await rest();
  if (tasks().includes(task)) throw new Error('The order is not taken');
  await clear([7, 8]);
}

/** PixiJS remembers the last thousand texts that it has measured. Fills that up, so that they do not count. */
function measureTexts(): void {
  const style = new TextStyle();
  for (let i = 0; i < 1000; i++) CanvasTextMetrics.measureText(String(i), style);
}

figure('Objects that 200 merges and 40 orders leave behind', { unit: 'objects', aim: 500 }, async () => {
  await clear([7, 8]);
  const play = async (merges: number, orders: number) => {
    for (let i = 0; i < merges; i++) await merge();
    for (let i = 0; i < orders; i++) await handIn();
    measureTexts();
    return countObjects();
  };
  const before = await play(20, 20);
  return (await play(200, 40)) - before;
});
