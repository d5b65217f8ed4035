import { afterEach, beforeEach, expect, test } from 'vitest';
import { RuleBoard } from '#game/testing/RuleBoard';
import { time } from '#system/time';
import type { ChargeOptions } from '../../components/ChargeComponent';
import { EmitSystem } from '../emit-system/EmitSystem';
import { LoadSystem } from '../load/LoadSystem';
import { LockSystem } from '../lock-system/LockSystem';
import { UnlockByResourceSystem } from '../lock-system/UnlockByResourceSystem';
import { ChargeRestoreSystem } from './ChargeRestoreSystem';
import { ChargeSystem } from './ChargeSystem';

const START = 1_700_000_000_000;
beforeEach(() => time.setNow(START));
afterEach(() => time.setNow(null));

const CRYSTAL = 'resources/crystal';

/** Puts a generator into the first cell. The durations to restore its parts are in seconds. */
function setUp(parts: number, durations: number[], saved: Partial<ChargeOptions> = {}) {
  const board = new RuleBoard('');
  const generator = board.put('gen', 0, 0, {
    components: {
      charge: { maxPartCount: parts, partRestoreDurations: durations.map((s) => s * 1000), ...saved },
      lockOnChargeSpend: {
        maxEmitCount: parts,
        lockCreator: { type: 'lockByChargeSpend', lock: { type: 'lockByChargeSpend' } },
      },
      reduceUnlockByResource: {},
      unlockByResource: { lockByChargeSpend: { type: CRYSTAL, amount: 1 } },
    },
  });
  const charge = generator.getComponent('charge')!;
  const price = () =>
    generator.getComponent('unlockByResource')!.getUnlockResource('lockByChargeSpend')!.amount;
  const timer = () => (generator.getComponent('timer')?.duration ?? 0) / 1000;
  const spend = (count = parts) => {
    for (let i = 0; i < count; i++) board.tap(0, 0);
  };
  return { board, generator, charge, price, timer, spend };
}

test('a generator is locked when its charge is used up, until all parts are restored', () => {
  const { board, generator, charge, price } = setUp(4, [300]);
  const prices = [0, 10, 10, 10].map((seconds) => {
    board.wait(seconds);
    board.tap(0, 0);
    return price();
  });
  expect(prices).toEqual([5, 10, 15, 20]);
  expect(generator.getComponent('lock')?.type).toBe('lockByChargeSpend');
  expect(board.tap(0, 0).has(EmitSystem.STATE_PROCESS_EMIT_DATA)).toBe(false);

  // The first timer has been running since the first tap, 30 seconds ago.
  const opened = [270, 300, 300, 300].map((seconds) => {
    const said = board.wait(seconds);
    expect(said.pushed(ChargeRestoreSystem.STATE_CHARGE_PART_RESTORED)).toHaveLength(1);
    return said.has(LockSystem.STATE_UNLOCK);
  });
  expect(opened).toEqual([false, false, false, true]);
  expect(charge.serialize()).toEqual({ currentPartCount: 4, restored: 0, totalRestored: 0 });
  expect(generator.getComponent('lockOnChargeSpend')!.currentEmitCount).toBe(0);
  expect(board.tap(0, 0).pushed(EmitSystem.STATE_EMIT)).toHaveLength(1);
});

test('a generator is full at the promised time, no matter how often the game looks at its timer', () => {
  const { board, charge, spend } = setUp(4, [300]);
  spend();
  const restored = [300 + 550, 90, 250].map((seconds) => {
    board.wait(seconds);
    return charge.restored;
  });
  expect(restored).toEqual([2, 3, 3]);
  board.wait(9);
  expect(charge.currentPartCount).toBe(0);
  board.wait(1);
  expect(charge.currentPartCount).toBe(4);
});

test('after an absence, the player pays only for the parts that are still missing', () => {
  const { board, charge, spend } = setUp(4, [60]);
  spend();
  board.wait(130);
  board.purse.amounts[CRYSTAL] = 1;
  expect(board.pay(0, 0).has(UnlockByResourceSystem.STATE_NO_RESOURCE)).toBe(true);
  expect([board.purse.get(CRYSTAL), charge.currentPartCount]).toEqual([1, 0]);

  board.purse.amounts[CRYSTAL] = 2;
  board.pay(0, 0);
  expect([board.purse.get(CRYSTAL), charge.currentPartCount]).toEqual([0, 4]);
  expect(board.tap(0, 0).pushed(EmitSystem.STATE_EMIT)).toHaveLength(1);
});

test('each recharge takes longer than the last one, and a break makes them faster again', () => {
  const { board, charge, timer, spend } = setUp(2, [7, 8, 12]);
  const recharge = () => {
    spend();
    board.wait(charge.currentPartRestoreDuration! / 1000);
    board.wait(charge.currentPartRestoreDuration! / 1000);
  };
  recharge();
  expect([charge.currentChargeNumber, timer()]).toEqual([1, 16]);
  recharge();
  expect([charge.currentChargeNumber, timer()]).toEqual([2, 24]);
  board.wait(24);
  expect([charge.currentChargeNumber, timer()]).toEqual([1, 16]);
  board.wait(16);
  expect([charge.currentChargeNumber, timer()]).toEqual([0, 0]);

  recharge();
  recharge();
  board.wait(3600);
  expect(charge.currentChargeNumber).toBe(0);
});

test('a part that is used while no other is missing is restored in the time of one part', () => {
  const { board, charge, timer, spend } = setUp(4, [10, 20]);
  spend();
  for (let i = 0; i < 4; i++) board.wait(10);
  spend(2);
  board.wait(20);
  board.wait(20);
  expect([charge.currentPartCount, charge.restored, timer()]).toEqual([2, 2, 80]);
  spend(1);
  expect(timer()).toBe(20);
});

test('a charge that is restored in no time does not lock the generator', () => {
  const { board, generator, charge, spend } = setUp(3, [0, 60]);
  spend();
  expect(generator.getComponent('lock')).toBeNull();
  expect([charge.currentPartCount, charge.currentChargeNumber]).toEqual([3, 1]);
  spend();
  expect(generator.getComponent('lock')).not.toBeNull();
  expect(board.tap(0, 0).has(ChargeSystem.STATE_CHARGE_SPENT)).toBe(false);
});

test('a generator that never recharges is removed with its last part', () => {
  const { board, spend } = setUp(2, []);
  spend();
  expect(board.picture).toBe('. a1 / . a1');
});

test('a generator that was saved with all parts restored can be used after loading', () => {
  const { board, charge } = setUp(3, [60], { currentPartCount: 0, restored: 3 });
  board.world.setState(LoadSystem.STATE, board.world);
  board.play();
  expect(charge.currentPartCount).toBe(3);
});
