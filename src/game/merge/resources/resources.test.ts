import { expect, test, vi } from 'vitest';
import { LockComponent } from '#board/components/LockComponent';
import { UnlockByResourceComponent } from '#board/components/UnlockByResourceComponent';
import { TapSystem } from '#board/input/TapSystem';
import { OnTapEmitProducer } from '#board/systems/emit-system/EmitProducer';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { EmptyCellEmitTargetStrategy } from '#board/systems/emit-system/EmitTargetStrategy';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { OnEmitReduceResourceSystem } from '#board/systems/resource-system/ReduceResourceSystem';
import { TestBoard } from '#board/testing/TestBoard';
import { newItems } from '#game/testing/newItems';
import {
  type PayloadGetter,
  ReduceResourcePayloadGetter,
  UnlockByResourcePayloadGetter,
} from './payloadGetters';
import { UserItemResourceAdapter } from './UserItemResourceAdapter';

const ENERGY = 'resources/energy';

function setUp(payload?: PayloadGetter) {
  const items = newItems();
  const adapter = new UserItemResourceAdapter({ userItemManager: items, payload });
  return { items, adapter, spend: vi.spyOn(items, 'spend'), charge: vi.spyOn(items, 'charge') };
}

test('the board can read and spend the items of the player', () => {
  const { adapter, charge } = setUp();
  adapter.substract(ENERGY, 3);
  expect([adapter.get(ENERGY), adapter.has(ENERGY)]).toEqual([97, true]);
  expect([adapter.get('resources/cup'), adapter.has('resources/cup')]).toEqual([0, false]);
  // Removing an item without a price is a sale for nothing, which must succeed.
  expect([adapter.add(ENERGY, 0), charge.mock.calls]).toEqual([true, []]);
});

test('the energy of a tap is reported with the type of the generator', () => {
  const entities = {
    mill: {
      components: {
        tap: {},
        emitOnTap: { type: 'random', target: 'emptyCell', entities: { a1: { amount: 9 } } },
        reduceResourceOnEmit: { type: ENERGY, amount: 1 },
      },
    },
  };
  const board = new TestBoard('gen mill', { entities });
  const { world, entitySystem } = board;
  const { adapter, spend } = setUp(new ReduceResourcePayloadGetter({ world }));
  world.setState(TapSystem.STATE_DO_TAP, { cell: board.cell(0, 1) });
  board.run(
    new TapSystem({ world }),
    new EmitSystem({
      world,
      entitySystem,
      producers: [new OnTapEmitProducer()],
      strategies: { emptyCell: new EmptyCellEmitTargetStrategy() },
    }),
    new OnEmitReduceResourceSystem({ world, resourceAdapter: adapter }),
  );
  expect(spend).toHaveBeenCalledExactlyOnceWith(expect.anything(), { sourced: 'mill' });
});

test.each([
  ['web', 'a1', { sourced: 'remove_web:a1' }],
  ['task', 'delivery-1', { sourced: 'delivery:delivery-1' }],
  ['task', 'a1', {}],
  ['lockByEntity', 'a1', {}],
])('opening the "%s" lock of "%s" is reported as %j', (type, item, payload) => {
  const board = new TestBoard(item, { entities: { 'delivery-1': {} } });
  const { world } = board;
  const spot = board.spot(0, 0);
  spot.entity.addComponent('lock', new LockComponent({ type }));
  spot.entity.addComponent(
    'unlockByResource',
    new UnlockByResourceComponent({ [type]: { type: ENERGY, amount: 4 } }),
  );
  const { adapter, spend } = setUp(new UnlockByResourcePayloadGetter({ world }));
  world.setState(UnlockByResourceSystem.STATE_DO_UNLOCK_BY_RESOURCE, spot);
  board.run(new UnlockByResourceSystem({ world, resourceAdapter: adapter }));
  expect(spend).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ amount: 4 })], payload);
});
