import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import { EntitySystem } from '#board/systems/EntitySystem';
import { rendering } from '#board/systems/render-system/RenderSystem';
import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { GlowAnimationViewComponent } from '#board/view/animations/GlowAnimationViewComponent';
import { EntityViewComponent } from '#board/view/EntityViewComponent';
import { nodeOf } from '#board/view/nodeOf';
import { SelectionViewComponent } from '#board/view/SelectionViewComponent';
import { TaskCollectionViewComponent } from '#board/view/tasks/TaskCollectionViewComponent';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { child, testRoot } from '#engine/testing/world';
import { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { AnimatedLayout } from '#framework/ui/layouts/AnimatedLayout';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { PrefabAnimationCreator } from '#game/kit/effects/PrefabAnimationCreator';
import { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import type { Board } from '#game/testing/Board';
import { createBoard, type CreateBoardOptions } from '#game/testing/createBoard';
import { storeWith } from '#game/testing/storeWith';
import { seededRandom, setRandom } from '#system/random';
import { time } from '#system/time';
import type { BoardParts } from '../assembly/BoardSurroundings';
import { silentTutorials } from '../assembly/silentScreen';
import { MergePipelineSystemEvents } from '../boardNames';
import { createReactions } from './createReactions';

const CELL = 96;
const effects: string[] = [];
const sounds: string[] = [];

beforeEach(() => {
  time.setNow(Date.UTC(2026, 0, 1));
  setRandom(seededRandom('board'));
  effects.length = sounds.length = 0;
  // The prefabs need pictures, which only a browser loads.
  vi.spyOn(PrefabAnimationCreator.prototype, 'create').mockImplementation(function (
    this: PrefabAnimationCreator,
  ) {
    return new FunctionAnimation(() => void effects.push(this.options.animationKey));
  });
});
afterEach(() => {
  time.setNow(null);
  setRandom();
  vi.restoreAllMocks();
});

/** Creates the node of an item, with its picture and its glow. */
function draw(layer: Node, entity: Entity, place: Node): Node {
  const node = child(layer, entity.type, {
    width: CELL,
    height: CELL,
    position: place.position,
    zIndex: entity.layer,
  });
  const sprite = child(node, 'sprite', { width: 84, height: 84 });
  const view = node.addComponent(EntityViewComponent, { entity, sprite });
  const glow = child(node, 'glow');
  const light = glow.addComponent(GlowAnimationViewComponent, {
    round: child(glow, 'round'),
    rays: child(glow, 'rays'),
  });
  const create = () => new FunctionAnimation(() => light.run());
  glow.addComponent(AnimationControllerComponent, { items: { glow: { create } } });
  view.addDecorator('glow', glow);
  return node;
}

/** Opens the board of a player who has only these items. It has nodes, but no pictures. */
async function open(items?: Readonly<Record<string, string>>, options?: CreateBoardOptions) {
  const layer = testRoot();
  const bag = child(layer, 'bag', { y: -600 });
  const ends = vi.fn();
  const createScreen = (parts: BoardParts) => {
    parts.MergeEventEmitter.on(MergePipelineSystemEvents.ANIMATION_END, ends);
    const render = () => {
      for (const grid of parts.world.grids) {
        for (const cell of grid.cells.flat()) {
          const render = cell?.getComponent('render');
          if (render) render.node ??= child(layer, 'cell', { x: cell!.col * CELL, y: -cell!.row * CELL });
        }
        for (const { cell, entity } of grid.placed('render'))
          entity.getComponent('render')!.node ??= draw(layer, entity, nodeOf(cell)!);
      }
    };
    const selection = bag.addComponent(SelectionViewComponent, { target: child(bag, 'frame') });
    const playSound = (name: string) => void sounds.push(name);
    return {
      Renderers: [rendering(EntitySystem.STATE_PERMANENT_CREATE_ENTITY, { render })],
      Reactions: [
        silentTutorials(parts),
        ...createReactions(parts, {
          selection,
          inventory: bag,
          playSound,
          rewards: new FlyingRewards(() => null, { addVFX: () => ({}) }),
          cursor: child(bag, 'cursor').addComponent(CursorComponent),
          orders: {
            collection: child(bag, 'orders').addComponent(TaskCollectionViewComponent, {
              layout: child(bag, 'cards').addComponent(AnimatedLayout),
            }),
            reveal: (card) => card?.node,
          },
        }),
      ],
    };
  };
  const board = await createBoard({ store: items && storeWith(items), createScreen, ...options });
  return { board, ends, cursor: layer.need(CursorComponent).node };
}

const settle = () => new Promise((resolve) => setImmediate(resolve));

async function play(seconds: number): Promise<void> {
  for (let frame = 0; frame < Math.round(seconds * 50); frame++) {
    void engine.step(0.02);
    await settle();
  }
}

const item = (board: Board, row: number, col: number) => board.item(row, col)!;
const atRest = (board: Board, row: number, col: number) => {
  const { x, y, scale, opacity, touchPaused, active } = nodeOf(item(board, row, col))!;
  return { x: x / CELL, y: -y / CELL, scale, opacity, touchPaused, active };
};
const resting = (row: number, col: number) => ({
  x: expect.closeTo(col) as number,
  y: expect.closeTo(row) as number,
  scale: expect.closeTo(1) as number,
  opacity: 255,
  touchPaused: false,
  active: true,
});

/** Selects the generator at 4:3, taps it, and returns what it throws into 3:4. */
async function tapGenerator(board: Board): Promise<Node> {
  await board.touch(4, 3);
  await play(0.5);
  expect(await board.touch(4, 3)).toBe(true);
  return nodeOf(item(board, 3, 4))!;
}

test('a new item is neither visible in its cell nor touchable before it has flown there', async () => {
  const { board } = await open({ '4:3': 'shipping-box-4' });
  const node = await tapGenerator(board);
  await play(0.04);
  const { x, y } = nodeOf(board.grid.getCell(4, 3)!)!;
  expect(Math.hypot(node.x - x, node.y - y)).toBeLessThan(CELL / 2);
  expect(node.touchPaused).toBe(true);
  // The next tap does not wait for the landing.
  expect(await board.touch(4, 3)).toBe(true);
  await play(0.4);
  expect(node.touchPaused).toBe(false);
  expect(node.findComponent(GlowAnimationViewComponent)!.round.active).toBe(true);
  await play(1);
  expect(atRest(board, 3, 4)).toEqual(resting(3, 4));
  expect(sounds).toEqual(['generator1', 'generator1']);
});

test('a box that has given all its items is heard to disappear', async () => {
  const { board } = await open({ '4:3': 'shipping-item-box-1' });
  for (let touches = 0; touches < 6; touches++) {
    await board.touch(4, 3);
    await play(0.8);
  }
  expect(board.item(4, 3)).toBeNull();
  expect(sounds).toContain('removeGenerator');
});

test('an item that has to make room while it flies ends in its new cell', async () => {
  const { board } = await open({ '4:3': 'shipping-box-4', '0:0': 'egypt-item-1' });
  await tapGenerator(board);
  await play(0.1);
  const flying = item(board, 3, 4);
  await board.drag([0, 0], [3, 4]);
  await play(1);
  const { cell } = board.grid.placed('render').find(({ entity }) => entity === flying)!;
  expect(atRest(board, 3, 4)).toEqual(resting(3, 4));
  expect(atRest(board, cell.row, cell.col)).toEqual(resting(cell.row, cell.col));
  expect(sounds).toContain('preventMerge');
});

test('an item that is merged while it glows is removed completely', async () => {
  const { board, ends } = await open({ '4:3': 'shipping-box-4' });
  await board.touch(4, 3);
  await play(0.5);
  for (;;) {
    const before = new Set(board.grid.placed('merge').map(({ entity }) => entity));
    await board.touch(4, 3);
    await play(0.5);
    const fresh = board.grid.placed('merge').find(({ entity }) => !before.has(entity))!;
    const twin = board.grid
      .placed('merge')
      .find(({ entity }) => entity !== fresh.entity && entity.type === fresh.entity.type);
    if (!twin) continue;

    ends.mockClear();
    const nodes = [fresh, twin].map(({ entity }) => nodeOf(entity)!);
    await board.drag([fresh.cell.row, fresh.cell.col], [twin.cell.row, twin.cell.col]);
    await play(1);
    expect(nodes.map(({ isValid }) => isValid)).toEqual([false, false]);
    expect(ends).toHaveBeenCalled();
    expect(atRest(board, twin.cell.row, twin.cell.col)).toEqual(resting(twin.cell.row, twin.cell.col));
    return;
  }
});

test('a merge breaks the boxes beside it, and their contents appear after the animation', async () => {
  const { board } = await open();
  const merged = [item(board, 3, 1), item(board, 4, 1)].map((entity) => nodeOf(entity)!);
  await board.drag([3, 1], [4, 1]);
  await play(0.06);
  const [{ x, y }, goal] = [merged[0]!, nodeOf(board.grid.getCell(4, 1)!)!];
  expect(Math.hypot(x - goal.x, y - goal.y)).toBeLessThan(CELL / 2);
  expect(effects).toEqual(['broke', 'broke', 'broke']);
  const contents = [item(board, 4, 0), item(board, 4, 2), item(board, 5, 1)].map((entity) => nodeOf(entity)!);
  await play(0.44);
  expect(contents.map(({ opacity }) => opacity)).toEqual([0, 0, 0]);
  await play(0.2);
  expect(contents.map(({ opacity }) => opacity)).toEqual([255, 255, 255]);
  expect(sounds).toEqual(expect.arrayContaining(['mergeEntity1', 'removeBox']));
});

test.each([
  { type: 'shipping-antiques-2', effect: [], sound: 'mergeEntity2' },
  { type: 'shipping-antiques-4', effect: ['mediumLevel'], sound: 'mergeEntity4' },
  { type: 'shipping-antiques-7', effect: ['highLevel'], sound: 'mergeEntity7' },
  { type: 'shipping-antiques-12', effect: ['highLevel'], sound: 'mergeEntity9' },
])('two $type are merged with $effect', async ({ type, effect, sound }) => {
  const { board } = await open({ '0:0': type, '0:1': type });
  await board.drag([0, 0], [0, 1]);
  await play(0.5);
  expect(effects).toEqual(effect);
  expect(sounds).toContain(sound);
  expect(atRest(board, 0, 1)).toEqual(resting(0, 1));
});

test('a player without energy is shown the way to the house if a task there can be paid', async () => {
  const home = tree('home', { x: 300, y: -500 }, has(TargetComponent, { key: 'tasks' }));
  scenes.current.addChild(tree('Canvas', {}, home));
  const { board, cursor } = await open(undefined, {
    store: storeWith({ '4:3': 'shipping-box-4' }, {}, { energy: 0 }),
    surroundings: { HasActiveMetaTaskCondition: { check: () => true } },
  });
  for (let second = 0; second < 5; second++) await board.wait(1);
  await play(0.6);
  expect([cursor.active, cursor.toWorld()]).toEqual([true, home.toWorld()]);
});
