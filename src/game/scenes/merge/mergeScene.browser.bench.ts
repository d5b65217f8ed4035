import { beforeAll, vi } from 'vitest';
import { Input } from '#board/input/Input';
import { DestroySystem } from '#board/systems/DestroySystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { TaskInputHandler } from '#board/systems/task-system/TaskInputHandler';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { frameRatio, showFrame } from '#engine/testing/bareFrames';
import { countObjects } from '#engine/testing/countObjects';
import { during } from '#engine/testing/passTime';
import { sparedFrames } from '#engine/testing/sparedFrames';
import { MergeSceneComponent } from '#game/merge/MergeSceneComponent';
import { fullBoard } from '#game/testing/fullBoard';
import { openGame } from '#game/testing/openGame';
import { figure } from '#system/testing/figures';
import { settle } from '#system/testing/settle';

let scene: MergeSceneComponent;

beforeAll(async () => {
  // The page is so small that drawing takes little time, even if the processor has to do it.
  document.body.style.cssText = 'margin: 0; width: 9px; height: 19px';
  const di = await openGame(fullBoard());
  await during(di.create('ActionManager').run('LoadMergeScene'));
  scene = scenes.current.need(MergeSceneComponent);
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

figure('A frame of the full board at rest', { unit: '× bare PixiJS', aim: 1.25 }, () =>
  // The guests breathe, and PixiJS sends all sprites to the graphics card again as soon as one has moved.
  frameRatio({ theirs: ({ children: [first] }) => void (first!.x += 0.01) }),
);

figure('Draw calls of the full board at rest', { unit: 'calls', aim: 12 }, () => {
  const { gl } = engine.renderer!;
  const calls = [vi.spyOn(gl, 'drawElements'), vi.spyOn(gl, 'drawArrays')];
  showFrame();
  const count = calls.reduce((sum, { mock }) => sum + mock.calls.length, 0);
  for (const call of calls) call.mockRestore();
  return count;
});

figure('Frames of the board at rest that are drawn', { unit: '%' }, async () => {
  const { share, wrong } = await sparedFrames(200);
  if (wrong > 0) throw new Error(`Frames that are left out though they differ: ${wrong}`);
  return 100 * (1 - share);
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
  const entity = scene.game.needSystem(EntitySystem).createEntity(type);
  cell.setEntity(entity);
  return { grid, cell, entity };
}

/** Removes items from the board as if they had been given to guests. */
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

/** Returns the milliseconds between a tap on a generator and the next picture. */
async function tap(): Promise<number> {
  const { grid } = scene.game.world.getComponent('tiles')!;
  const generator = grid.placed('drag').find(({ entity }) => entity.type === 'shipping-box-6');
  if (!generator) throw new Error('Not the board to measure');
  const free = grid.findCell((cell) => cell.isEmpty);
  const start = performance.now();
  scene.input(Input.TYPE_RAW, generator);
  await settle();
  showFrame();
  const time = performance.now() - start;
  await rest();
  if (free?.isFill) await clear([free.row]);
  return time;
}

figure('A tap on a generator with the whole game around it, up to the picture', { unit: 'ms' }, async () => {
  const times: number[] = [];
  await clear([8]);
  while (times.length < 50) times.push(await tap());
  return times.sort((a, b) => a - b)[25]!;
});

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

figure('Objects that 200 merges and 40 orders leave behind', { unit: 'objects', aim: 500 }, async () => {
  await clear([7, 8]);
  const play = async (merges: number, orders: number) => {
    for (let i = 0; i < merges; i++) await merge();
    for (let i = 0; i < orders; i++) await handIn();
    return countObjects();
  };
  const before = await play(20, 20);
  return (await play(200, 40)) - before;
});
