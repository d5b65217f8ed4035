import { afterEach, beforeEach, expect, test } from 'vitest';
import { entityTemplates } from '#game/merge/items/entityTemplates';
import { RuleBoard } from '#game/testing/RuleBoard';
import { time } from '#system/time';
import { Input } from '../../input/Input';
import { ActivationEntitySystem } from '../activation-system/ActivationEntitySystem';
import { ActivationInputHandler } from '../activation-system/ActivationInputHandler';
import { LockSystem } from './LockSystem';
import { UnlockByResourceAmountSystem } from './UnlockByResourceAmountSystem';
import { UnlockByResourceInputHandler } from './UnlockByResourceInputHandler';
import { UnlockByResourceSystem } from './UnlockByResourceSystem';

const START = 1_700_000_000_000;
beforeEach(() => time.setNow(START));
afterEach(() => time.setNow(null));

const CRYSTAL = 'resources/crystal';

const setUp = (picture: string, crystals = 0) =>
  new RuleBoard(picture, {
    purse: { [CRYSTAL]: crystals },
    componentTemplates: entityTemplates,
    entities: {
      coin: {},
      tool: { components: { tap: {}, taskPart: {}, sale: { resource: 'resources/coin', cost: 1 } } },
      chest: {
        chest: { openType: 'tool', delayTimeout: 30 },
        unlockCost: { delayTimer: { type: CRYSTAL, amount: 9 } },
      },
      bubbled: {
        base: {},
        bubble: { expiredTimeout: 1, entityOnExpired: 'coin' },
        unlockCost: { bubble: { type: CRYSTAL, amount: 5 } },
      },
      box: { box: { entities: { coin: { amount: 1 } } } },
    },
  });

test('new entities on the board are locked, which is reported once', () => {
  const board = setUp('bubbled bubbled');
  expect(board.play().pushed(LockSystem.STATE_LOCK)).toHaveLength(2);
  expect(board.item(0, 0).hasEnabledComponent('taskPart')).toBe(false);
  expect(board.play().has(LockSystem.STATE_LOCK)).toBe(false);
});

test('a chest opens after its time, and no other can be opened until then', () => {
  const board = setUp('chest chest');
  board.activate(0, 0);
  expect(board.item(0, 0).getComponent('timer')?.duration).toBe(30 * 60_000);
  expect(board.activate(0, 1).has(ActivationEntitySystem.STATE_INVALID_ACTIVATION)).toBe(true);
  board.wait(30 * 60 - 1);
  expect(board.picture).toBe('chest chest');
  board.wait(1);
  expect(board.picture).toBe('tool chest');
  expect(board.activate(0, 1).has(ActivationEntitySystem.STATE_ACTIVATION)).toBe(true);
});

test('the price for opening a chest at once falls while the player waits', () => {
  const board = setUp('chest', 6);
  board.activate(0, 0);
  board.wait(10 * 60);
  board.pay(0, 0);
  expect([board.picture, board.purse.get(CRYSTAL)]).toEqual(['tool', 0]);
});

test('an expired bubble is replaced by a coin, a paid one stays an item even after loading', () => {
  const board = setUp('box box', 5);
  const bubble = {
    bubble: { expiredTimeout: 1, entityOnExpired: 'coin' },
    unlockCost: { bubble: { type: CRYSTAL, amount: 5 } },
  };
  for (const col of [0, 1, 2]) board.put('tool', 1, col, bubble);
  board.play();
  board.pay(1, 1);
  // Opening the bubble has also broken the box next to it.
  expect([board.picture, board.purse.get(CRYSTAL)]).toEqual(['box coin / tool tool tool', 0]);

  for (const col of [1, 2]) {
    const { type, components } = board.item(1, col).serialize();
    board.put(type, 1, col, { components });
  }
  board.wait(60);
  expect(board.picture).toBe('box coin / coin tool coin');
});

test('buttons beside the board refer to the item that was touched last', () => {
  const board = setUp('bubbled chest');
  board.play();
  const touch = (col: number) => new Input({ type: Input.TYPE_RAW, data: board.spot(0, col) });
  const [unlock, activate] = [
    new Input({ type: UnlockByResourceInputHandler.INPUT_TYPE }),
    new Input({ type: ActivationInputHandler.INPUT_TYPE_ACTIVATE }),
  ];
  const { world } = board;
  const unlocking = new UnlockByResourceInputHandler();
  expect(unlocking.handle(unlock, null, world)).toBe(false);
  expect(unlocking.handle(unlock, touch(1), world)).toBe(false);
  expect(unlocking.handle(unlock, touch(0), world)).toBe(true);
  expect(new ActivationInputHandler().handle(activate, touch(1), world)).toBe(true);
  expect(world.getState(UnlockByResourceSystem.STATE_DO_UNLOCK_BY_RESOURCE)?.data).toEqual(board.spot(0, 0));
  expect(world.getState(ActivationEntitySystem.STATE_DO_ACTIVATION)?.data).toEqual(board.spot(0, 1));
});

test('a lock with `unlockByResourceAmount` opens if the player has the amount, and costs nothing', () => {
  const board = setUp('tool tool', 5);
  const { world, purse: resourceAdapter } = board;
  [5, 6].forEach((amount, col) => {
    const lock = { type: 'own', components: ['tap'] };
    const locked = { lock, unlockByResourceAmount: { type: CRYSTAL, amount } };
    board.put('tool', 0, col, { components: locked });
  });
  board.play();
  world.setState(UnlockByResourceAmountSystem.STATE_DO_UNLOCK, {});
  const said = board.run(new UnlockByResourceAmountSystem({ world, resourceAdapter }));
  expect([0, 1].map((col) => board.item(0, col).hasEnabledComponent('tap'))).toEqual([true, false]);
  expect(said.pushed(UnlockByResourceAmountSystem.STATE_NO_RESOURCE)).toHaveLength(1);
  expect(board.purse.get(CRYSTAL)).toBe(5);
});
