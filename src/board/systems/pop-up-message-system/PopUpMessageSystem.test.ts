import { expect, test } from 'vitest';
import { LockComponent } from '../../components/LockComponent';
import { TapSystem } from '../../input/TapSystem';
import { TestBoard } from '../../testing/TestBoard';
import { OnTapEmitProducer } from '../emit-system/EmitProducer';
import { EmitSystem } from '../emit-system/EmitSystem';
import { EmptyCellEmitTargetStrategy } from '../emit-system/EmitTargetStrategy';
import { EntityPoolSystem } from '../entity-pool-system/EntityPoolSystem';
import { LockSystem } from '../lock-system/LockSystem';
import {
  PopEntityPopUpMessageProducer,
  TapLockPopUpMessageProducer,
  ValidateErrorPopUpMessageProducer,
} from './popUpMessageProducers';
import { PopUpMessageSystem } from './PopUpMessageSystem';

const FULL = Array(9).fill('gen b1 b1 b1 b1 b1 b1').join('\n');

function setUp(picture: string) {
  const board = new TestBoard(picture);
  const { world, entitySystem } = board;
  const systems = [
    new TapSystem({ world }),
    new EmitSystem({
      world,
      entitySystem,
      producers: [new OnTapEmitProducer()],
      strategies: { emptyCell: new EmptyCellEmitTargetStrategy() },
    }),
    new LockSystem({ world, lockTable: { rest: { layers: [5], components: ['emitOnTap'] } } }),
    new EntityPoolSystem({ world, entitySystem, entityPool: { pop: () => null } }),
    new PopUpMessageSystem({
      world,
      producers: [
        new PopEntityPopUpMessageProducer({ message: 'full', type: 'storage' }),
        new ValidateErrorPopUpMessageProducer({ message: 'full', type: 'field' }),
        new TapLockPopUpMessageProducer({
          messages: [
            { lockType: 'rest', message: 'wait', type: 'field', ignoreStates: [LockSystem.STATE_LOCK] },
          ],
        }),
      ],
    }),
  ];
  const messages = () => board.run(...systems).pushed(PopUpMessageSystem.STATE_SHOW_MESSAGE);
  const tap = () => {
    world.setState(TapSystem.STATE_DO_TAP, { cell: board.cell(0, 0) });
    return messages();
  };
  return { board, world, messages, tap };
}

test('a generator shows its message about a full board over itself', () => {
  const { board, world, tap } = setUp(FULL);
  world.setState(EntityPoolSystem.STATE_DO_POP_ENTITY, { gridKey: 'tiles' });
  expect(tap()).toEqual([
    { message: 'full', type: 'storage', data: null },
    { message: 'full', type: 'field', data: { entity: board.item(0, 0) } },
  ]);
});

test('an empty storage shows no message', () => {
  const { world, messages } = setUp('gen');
  world.setState(EntityPoolSystem.STATE_DO_POP_ENTITY, { gridKey: 'tiles' });
  expect(messages()).toEqual([]);
});

test('a tap on a locked item shows a message, unless the same tap has locked it', () => {
  const { board, tap } = setUp('gen');
  const entity = board.item(0, 0);
  entity.addComponent('lock', new LockComponent({ type: 'rest' }));
  expect(tap()).toEqual([]);
  expect(tap()).toEqual([{ message: 'wait', type: 'field', data: { entity } }]);
  entity.addComponent('lock', new LockComponent({ type: 'other' }));
  expect(tap()).toEqual([]);
});
