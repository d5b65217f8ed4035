import { expect, test, vi } from 'vitest';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { SelectEntityProbabilityInputHandler } from '#board/systems/probability-system/SelectEntityProbabilitySystem';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { EventEmitter } from '#core/events/EventEmitter';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import type { Board } from '#game/testing/Board';
import { createBoard } from '#game/testing/createBoard';
import { storeWith } from '#game/testing/storeWith';
import type { ChestChoice } from '../windows/ShowSelectItemWindowAction';
import { applicationReactions } from './applicationReactions';

test('a chest gives the item that the player has chosen', async () => {
  const runAction = vi.fn<(name: string, choice?: Partial<ChestChoice>) => void>();
  const board: Board = await createBoard({
    store: storeWith({ '0:0': 'choice-item-box-1' }),
    createScreen: () => ({
      Reactions: applicationReactions({
        eventEmitter: new EventEmitter(),
        runAction: (name, ...told) => runAction(name, ...(told as [ChestChoice])),
        input: (type, data) => void board.input(type, data),
      }),
    }),
  });
  const [cell, entity] = [board.grid.getCell(0, 0)!, board.item(0, 0)!];
  await board.input(SelectEntityProbabilityInputHandler.INPUT_TYPE_SELECT_ENTITY_PROBABILITY, {
    cell,
    entity,
  });
  const [name, { choice, select, confirm } = {}] = runAction.mock.calls[0]!;
  expect(name).toBe('ShowSelectItemWindowAction');
  const chosen = choice!.entities[1]!;
  select!(chosen);
  confirm!();
  expect(board.grid.placed('merge').map(({ entity }) => entity.type)).toEqual([chosen]);
});

test('a tap without energy is announced and then leads to an offer, even if a listener fails', async () => {
  const heard: string[] = [];
  const eventEmitter = new EventEmitter();
  eventEmitter.on(EmitSystem.STATE_VALIDATE_ERROR, () => {
    heard.push('refusal');
    throw new Error('deaf');
  });
  const failure = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const board = await createBoard({
    store: storeWith({ '0:0': 'shipping-box-4' }),
    createScreen: () => ({
      Reactions: applicationReactions({
        eventEmitter,
        runAction: (name, ..._) => void heard.push(name),
        input: () => {},
      }),
    }),
  });
  const { items } = board.player;
  items.spend([items.create({ spec: UserItemSpec.Resources, name: UserItemName.Energy, amount: 100 })]);
  await board.touch(0, 0);
  await board.touch(0, 0);
  expect(heard).toEqual(['refusal', 'DoShowSpecialEnergyOfferWindow']);
  expect(failure).toHaveBeenCalledOnce();
  failure.mockRestore();
});

test('the counters are corrected when a sale is undone before its coins have arrived', async () => {
  const actions: string[] = [];
  const board = await createBoard({
    store: storeWith({ '0:0': 'shipping-antiques-12' }),
    createScreen: () => ({
      Reactions: applicationReactions({
        eventEmitter: new EventEmitter(),
        runAction: (name, ..._) => void actions.push(name),
        input: () => {},
      }),
    }),
  });
  await board.touch(0, 0);
  await board.input(SaleInputHandler.INPUT_TYPE_SALE);
  expect(actions).toEqual([]);
  await board.input(SaleInputHandler.INPUT_TYPE_UNDO_SALE);
  expect(actions).toEqual(['SyncUserItem']);
});
