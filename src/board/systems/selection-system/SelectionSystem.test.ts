import { expect, test } from 'vitest';
import { Input } from '../../input/Input';
import { InputSystem } from '../../input/InputSystem';
import { TestBoard } from '../../testing/TestBoard';
import { InputSelectionProducer } from './InputSelectionProducer';
import { SelectionSystem } from './SelectionSystem';

test('a touch selects an item, and other inputs end the selection', () => {
  const board = new TestBoard('a1 a1 rock');
  const { world } = board;
  const inputSystem = new InputSystem({ world });
  const system = new SelectionSystem({ world, producers: [new InputSelectionProducer()] });
  const selection = world.getComponent('selectionState')!;
  const send = (type: string, data = {}) => {
    inputSystem.process(new Input({ type, data }));
    board.run(system);
    return [selection.currentState?.entity?.id, selection.isNewCell];
  };
  const { id } = board.item(0, 0);

  expect(send('raw', board.spot(0, 0))).toEqual([id, true]);
  expect(send('raw', board.spot(0, 0))).toEqual([id, false]);
  for (const type of ['holdstart', 'holdend']) expect(send(type)).toEqual([id, false]);
  expect(send('sale')).toEqual([undefined, false]);
  expect(send('raw', board.spot(0, 0))).toEqual([id, false]);
  expect(send('raw', board.spot(0, 1))).toEqual([board.item(0, 1).id, true]);
  expect(board.run(system).has(SelectionSystem.STATE_SELECTION)).toBe(false);
  expect(selection.currentState?.entity).toBe(board.item(0, 1));
  expect(send('raw', board.spot(0, 2))).toEqual([undefined, true]);
});
