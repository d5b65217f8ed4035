import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { Touch } from '#engine/input/Touch';
import { TouchEvent } from '#engine/input/TouchEvent';
import { has, tree } from '#engine/scenes/tree';
import { child, testRoot } from '#engine/testing/world';
import { settle } from '#system/testing/settle';
import type { InputData } from '../input/InputData';
import { TestBoard } from '../testing/TestBoard';
import { EntityRenderer } from './EntityRenderer';
import { EntityViewComponent } from './EntityViewComponent';
import { GridViewComponent } from './GridViewComponent';
import { nodeOf } from './nodeOf';

const CELL = { width: 100, height: 100 };
/** The position of the top left corner of the board. */
const CORNER = { x: -350, y: 450 };

/** A row of three items, and one that covers four cells. */
const ROWS = `
  gen a1 b1
  big
`;

function open(settings: Partial<GridViewComponent>) {
  const board = new TestBoard(ROWS, {
    entities: { big: { components: { render: {}, size: { rows: 2, cols: 2 } } } },
  });
  const root = testRoot();
  const [cells, entities] = [child(root, 'cells'), child(root, 'entities')];
  const buildCell = () => tree('cell', CELL);
  const view = root.addComponent(GridViewComponent, { cells, entities, buildCell, ...settings });
  const build = () => tree('item', CELL, has(EntityViewComponent));
  view.renderGrid(board.grid, new EntityRenderer({ build, decorators: {} }));
  const told: string[] = [];
  for (const event of ['input', 'holdstart', 'holdend', 'dragstart', 'dragleave', 'dragenter', 'drop'])
    root.on(event, ({ cell, entity, move }: InputData) => {
      told.push(`${event} ${entity!.type} ${cell!.row}:${cell!.col}${move ? ' move' : ''}`);
    });

  /**
   * Moves a finger over these places and rests for a second on each. Places are measured in cells from the corner of
   * the board.
   */
  const touch = async (...way: readonly (readonly [row: number, col: number])[]) => {
    const [start, ...others] = way.map(([row, col]) => ({
      x: CORNER.x + col * CELL.width,
      y: CORNER.y - row * CELL.height,
    }));
    const [row, col] = way[0]!.map(Math.floor) as [number, number];
    const target = nodeOf(board.item(row, col))!;
    const touch = new Touch(1, start!, [target]);
    target.emit('touch-start', new TouchEvent('touch-start', touch, [touch]));
    await engine.step(1);
    for (const place of others) {
      touch.moveTo(place);
      entities.emit('touch-move', new TouchEvent('touch-move', touch, [touch]));
      await engine.step(1);
    }
    touch.release();
    await settle();
    return told.splice(0);
  };
  return { view, touch };
}

const dragging = { eventTrigger: 'OnTouchEnd', draggable: true, holding: true } as const;

test.each<[string, Partial<GridViewComponent>, [number, number][], string[]]>([
  ['a tap', dragging, [[0.5, 1.5]], ['input a1 0:1']],
  ['a tap on a large item', dragging, [[2.5, 1.5]], ['input big 2:1']],
  ['a resting finger', dragging, [[0.5, 0.5]], ['holdstart gen 0:0', 'holdend gen 0:0']],
  [
    'a drag that leaves the board',
    dragging,
    [
      [0.5, 1.5],
      [0.5, 2.5],
      [-3, 2.5],
    ],
    ['dragstart a1 0:1', 'dragleave a1 0:1', 'dragenter a1 0:2', 'drop a1 0:2'],
  ],
  [
    'a touch that leaves an item which cannot be dragged',
    { eventTrigger: 'OnTouchEnd' },
    [
      [0.5, 1.5],
      [0.5, 2.5],
    ],
    [],
  ],
  [
    'a slide over three items',
    {},
    [
      [0.5, 0.5],
      [0.5, 0.6],
      [0.5, 1.5],
      [0.5, 2.5],
    ],
    ['input gen 0:0', 'input a1 0:1 move'],
  ],
])('%s emits each event once', async (_, settings, way, told) => {
  expect(await open(settings).touch(...way)).toEqual(told);
});

test('a drag does not enter a cell that is not available', async () => {
  const { view, touch } = open(dragging);
  view.setAvailableNodeHandler(({ x }) => x < 0);
  const told = await touch([0.5, 1.5], [0.5, 2.5], [0.5, 5.5]);
  expect(told.slice(-2)).toEqual(['dragenter a1 0:2', 'drop a1 0:2']);
});
