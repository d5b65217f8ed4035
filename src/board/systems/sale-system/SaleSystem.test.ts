import { expect, test } from 'vitest';
import { Input, type InputType } from '../../input/Input';
import { InputSystem } from '../../input/InputSystem';
import { TestBoard } from '../../testing/TestBoard';
import { DestroySystem } from '../DestroySystem';
import { DragSystem } from '../drag/DragSystem';
import { ResourceAdapter } from '../ResourceAdapter';
import { ResetSaleOrderSystem } from './ResetSaleOrderSystem';
import { SaleDragHandler } from './SaleDragHandler';
import { SaleInputHandler } from './SaleInputHandler';
import { SaleSystem } from './SaleSystem';

const { INPUT_TYPE_SALE, INPUT_TYPE_UNDO_SALE } = SaleInputHandler;

class Purse extends ResourceAdapter {
  coins = 0;
  isOpen = true;

  override add(_type: string, amount: number): boolean {
    if (this.isOpen) this.coins += amount;
    return this.isOpen;
  }

  override substract(type: string, amount: number): boolean {
    return this.add(type, -amount);
  }
}

function setUp(picture: string) {
  const board = new TestBoard(picture, { entities: { cart: { components: { saleOnDrop: {} } } } });
  const { world } = board;
  const purse = new Purse();
  const inputSystem = new InputSystem({ world, handlers: [new SaleInputHandler()] });
  const systems = [
    new DragSystem({ world, handlers: [new SaleDragHandler({ world })] }),
    new ResetSaleOrderSystem({ world, states: [DragSystem.STATE_DROP] }),
    // After any input, the sale can no longer be undone.
    new SaleSystem({ world, resourceAdapter: purse, resetStates: [InputSystem.STATE] }),
  ];
  const run = () => board.run(...systems);
  const send = (type: InputType, data = {}) => {
    inputSystem.process(new Input({ type, data }));
    return run();
  };
  const drop = (from: [number, number], to: [number, number]) =>
    send('drop', { ...board.spot(...from), startCell: board.cell(...from), cell: board.cell(...to) });
  return { board, purse, run, send, drop };
}

test('the selected item is sold, and the sale can be undone once', () => {
  const { board, purse, run, send } = setUp('a2 a1');
  const { entity } = board.spot(0, 0);
  send('raw', board.spot(0, 0));
  expect(send(INPUT_TYPE_SALE).state(SaleSystem.STATE_SALE)).toMatchObject({ entity, sale: { cost: 2 } });
  expect([board.picture, purse.coins]).toEqual(['. a1', 2]);

  run();
  expect(send(INPUT_TYPE_UNDO_SALE).has(SaleSystem.STATE_UNDO_SALE)).toBe(true);
  expect([board.item(0, 0), purse.coins]).toEqual([entity, 0]);
  expect(send(INPUT_TYPE_UNDO_SALE).has(SaleSystem.STATE_UNDO_SALE)).toBe(false);
});

test.each<[string, InputType]>([
  ['any other input', 'raw'],
  ['a dropped item', 'drop'],
  ['another sale', INPUT_TYPE_SALE],
])('%s makes a sale final, and the view of the sold item is destroyed', (_, type) => {
  const { board, send } = setUp('a1 a2');
  const sold = board.spot(0, 0);
  send(INPUT_TYPE_SALE, sold);
  const next = { ...board.spot(0, 1), startCell: board.cell(0, 1) };
  expect(send(type, next).pushed(DestroySystem.STATE_DESTROY)).toEqual([sold]);
  send(INPUT_TYPE_UNDO_SALE);
  expect(board.cell(0, 0).isEmpty).toBe(true);
});

test('undoing a sale puts the item into the nearest empty cell, and does nothing on a full board', () => {
  const { board, purse, send } = setUp('a1 b1');
  send(INPUT_TYPE_SALE, board.spot(0, 0));
  board.put('b2', 0, 0);
  send(INPUT_TYPE_UNDO_SALE);
  expect([board.picture, purse.coins]).toEqual(['b2 b1 / . a1', 0]);

  send(INPUT_TYPE_SALE, board.spot(1, 1));
  board.grid.filterCells((cell) => cell.isEmpty).forEach(({ row, col }) => board.put('b1', row, col));
  send(INPUT_TYPE_UNDO_SALE);
  expect([board.picture.includes('a1'), purse.coins]).toEqual([false, 1]);
});

test('an item that is dropped on the cart is sold, or put back if it cannot be sold', () => {
  const { board, purse, drop } = setUp('a1 a1 a3 cart');
  drop([0, 0], [0, 3]);
  drop([0, 2], [0, 3]);
  expect([board.picture, purse.coins]).toEqual(['. a1 . cart a3', 1]);

  purse.isOpen = false;
  drop([0, 1], [0, 3]);
  expect([board.picture, purse.coins]).toEqual(['. a1 . cart a3', 1]);
});
