import { expect, test, vi } from 'vitest';
import { Input } from '../../input/Input';
import { InputSystem } from '../../input/InputSystem';
import { TestBoard } from '../../testing/TestBoard';
import { DragHandler } from './DragHandler';
import { DragSystem } from './DragSystem';

const web = { web: { components: { drag: {}, animation: {} } } };

function drag(board: TestBoard, type: string, to: [number, number] | null, handlers: DragHandler[] = []) {
  const data = { ...board.spot(0, 0), startCell: board.cell(0, 0), cell: to ? board.cell(...to) : undefined };
  new InputSystem({ world: board.world }).process(new Input({ type, data }));
  return board.run(new DragSystem({ world: board.world, handlers }));
}

test.each<[string, string, [number, number] | null, string]>([
  ['an empty cell', 'a1', [0, 1], '. a1'],
  ['its own cell', 'a1 b1', [0, 0], 'a1 b1'],
  ['no cell', 'a1 b1', null, 'a1 b1'],
  ['an item that makes room', 'a1 b1', [0, 1], '. a1 b1'],
  ['an item that stays', 'a1 web', [0, 1], '. web a1'],
  ['an item, but it must stay in its own cell', 'web a1', [0, 1], 'web a1'],
])('dropped on %s', (_, picture, to, expected) => {
  const board = new TestBoard(picture, { entities: web });
  const said = drag(board, 'drop', to);
  expect(board.picture).toBe(expected);
  const { cell, entity } = said.state(DragSystem.STATE_DROP)!;
  expect(cell.getEntity()).toBe(entity);
});

test('on a full board two items change places', () => {
  const board = new TestBoard(`a1 ${'b1 b1 b1 b1 b1 b1\nb1 '.repeat(9)}`);
  const occupant = board.item(8, 6);
  const said = drag(board, 'drop', [8, 6]);
  expect([board.item(8, 6).type, board.item(0, 0)]).toEqual(['a1', occupant]);
  expect(said.state(DragSystem.STATE_MOVE)).toEqual({ cell: board.cell(0, 0), entity: occupant });
});

test('a dropped item goes to the first handler that takes it', () => {
  const board = new TestBoard('a1 b1');
  const [first, second] = [new DragHandler(), new DragHandler()];
  vi.spyOn(first, 'onDrop').mockReturnValue(true);
  const late = vi.spyOn(second, 'onDrop');
  const said = drag(board, 'drop', [0, 1], [first, second]);
  expect(late).not.toHaveBeenCalled();
  expect(said.has(DragSystem.STATE_DROP)).toBe(false);
  expect(board.picture).toBe('. b1');
});

test('an item that has left its cell during the drag is not placed again', () => {
  const board = new TestBoard('a1 b1');
  const data = { ...board.spot(0, 0), startCell: board.cell(0, 0), cell: board.cell(0, 2) };
  board.cell(0, 0).setEntity(null);
  new InputSystem({ world: board.world }).process(new Input({ type: 'drop', data }));
  board.run(new DragSystem({ world: board.world }));
  expect(board.picture).toBe('. b1');
});

test('handlers are called for a drag, unless the item cannot be dragged', () => {
  const handler = new DragHandler();
  const onDrag = vi.spyOn(handler, 'onDrag');
  expect(drag(new TestBoard('a1'), 'drag', [0, 1], [handler]).has(DragSystem.STATE_DRAG)).toBe(true);
  expect(drag(new TestBoard('rock'), 'drag', [0, 1], [handler]).has(DragSystem.STATE_DRAG)).toBe(false);
  expect(onDrag).toHaveBeenCalledOnce();
});
