import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventObject } from '#core/events/EventObject';
import { time } from '#system/time';
import { playerItems } from '../../testing/playerItems';
import { RestorableCountableUserItem } from '../../user-items/RestorableCountableUserItem';
import type { UserItemData } from '../../user-items/UserItem';
import type { RestoreRule } from './ItemRestoration';
import { RestoreUserItemMetaModule } from './RestoreUserItemMetaModule';
import { UpdateUserItemMetaModule } from './UpdateUserItemMetaModule';
import { ValidateUserItemMetaModule } from './ValidateUserItemMetaModule';

const START = Date.UTC(2026, 0, 1);
const [ENERGY, PACK] = [
  { spec: 'resources', name: 'energy' } as const,
  { spec: 'offers', name: 'newbiePack' } as const,
];
const energyRule: RestoreRule = { ...ENERGY, restoreTimeout: 120, maxRestoreValue: 100 };

beforeEach(() => time.setNow(START));
afterEach(() => time.setNow(null));

const secondsLater = (seconds: number) => time.setNow(time.now() + 1000 * seconds);

async function restoring(rule: RestoreRule, saved: Partial<UserItemData>) {
  const items = playerItems({ ...rule, ...saved });
  const item = items.get(rule.spec, rule.name);
  if (!(item instanceof RestorableCountableUserItem)) throw new Error('Nothing to restore');
  const module = new RestoreUserItemMetaModule({
    userItemManager: items,
    userItemPayload: { sourced: 'timer' },
    restoreItems: [rule],
  });
  await module.init();
  return { items, item, module };
}

const ago = (seconds: number) => new Date(START - 1000 * seconds).toISOString();

test.each([
  ['what was missed at most fills it up', 95, ago(600), 0, 100, null],
  ['two periods give two, and the rest of a third is lost', 10, ago(250), 0, 12, 120],
  ['a countdown goes on where it stood', 10, ago(100), 19, 10, 1],
  ['a clock that was a day ahead costs one period', 10, ago(-86400), 120, 11, 120],
])('energy refills: %s', async (_, amount, restoredAt, wait, expected, left) => {
  const { item } = await restoring(energyRule, { amount, restoredAt });
  secondsLater(wait);
  expect([item.amount, item.timer?.getTime() ?? null]).toEqual([expected, left]);
});

test('energy refills at its pace when the clock, a day ahead, is set right', async () => {
  vi.useFakeTimers({ now: START });
  time.setNow(null);
  const { item } = await restoring(energyRule, { amount: 10 });
  vi.setSystemTime(START - 86_400_000);
  const seen = [60, 60, 120, 120].map((wait) => {
    vi.advanceTimersByTime(1000 * wait);
    return [item.amount, item.timer?.getTime()];
  });
  vi.useRealTimers();
  expect(seen).toEqual([
    [10, 120],
    [11, 120],
    [12, 120],
    [13, 120],
  ]);
});

test('spending starts the countdown, more spending leaves it alone; a release and a deletion end it', async () => {
  const { items, item, module } = await restoring(energyRule, { amount: 100 });
  const charged = vi.fn();
  items.on('charge', charged);
  expect(item.timer).toBeNull();
  for (let i = 0; i < 2; i++) {
    items.spend([items.create({ ...ENERGY, amount: 1 })]);
    secondsLater(60);
  }
  expect([item.amount, charged.mock.calls]).toEqual([
    99,
    [[{ items: [expect.objectContaining({ name: 'energy', amount: 1 })], sourced: 'timer' }]],
  ]);
  items.delete(ENERGY.spec, ENERGY.name);
  expect(item.timer).toBeNull();
  items.add({ ...ENERGY, amount: 5 });
  await module.release();
  secondsLater(1000);
  expect(items.get(ENERGY.spec, ENERGY.name)).toMatchObject({ amount: 5, timer: null });
});

test('a full item with a reset goes back and forth', async () => {
  const rule = { ...PACK, restoreTimeout: 40, maxRestoreValue: 1, resetTimeout: 20, resetValue: 0 };
  const { item } = await restoring(rule, { amount: 1, max: 1 });
  const amounts = [20, 39, 1, 20].map((wait) => (secondsLater(wait), item.amount));
  expect(amounts).toEqual([0, 0, 1, 0]);
});

test('a change of a watched item is remembered until it is consumed', async () => {
  const items = playerItems({ ...PACK, amount: 1 });
  const module = new UpdateUserItemMetaModule({ userItemManager: items, targets: [PACK] });
  await module.init();
  items.add({ ...PACK, amount: 1 });
  items.add({ ...ENERGY, amount: 1 });
  expect([ENERGY, PACK, PACK, PACK].map((item, i) => module.hasUpdate(item, i === 2))).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

test('rules give and take items, when other items or events ask for it', async () => {
  const items = playerItems({ spec: 'resources', name: 'level', amount: 7 });
  const event = new EventObject();
  const isReady = () => (items.get('resources', 'level')?.serialize().amount ?? 0) >= 8;
  const module = new ValidateUserItemMetaModule({
    userItemManager: items,
    rules: [
      {
        itemData: { ...PACK, amount: 1 },
        condition: { check: isReady },
        deleteInvalid: true,
        triggerItems: [{ spec: 'resources', name: 'level' }],
      },
      {
        itemData: { ...ENERGY, amount: 9 },
        condition: { check: () => true },
        addOptions: { overwrite: true },
      },
      { itemData: { spec: 'tags', name: 'payer', amount: 1 } },
    ],
    updateConfig: [
      { eventTargetGetter: { get: () => event }, events: ['week'] },
      { eventTargetGetter: { get: () => null }, events: ['never'] },
    ],
  });
  const has = () => [items.has('offers', 'newbiePack'), items.get('resources', 'energy')?.serialize().amount];
  await module.init();
  items.add({ ...ENERGY, amount: 1 });
  expect([has(), items.has('tags', 'payer')]).toEqual([[false, 10], false]);
  items.add({ spec: 'resources', name: 'level', amount: 1 });
  expect(has()).toEqual([true, 10]);
  event.events.announce('week');
  expect(has()).toEqual([true, 9]);
  items.substract({ spec: 'resources', name: 'level', amount: 1 });
  expect(has()).toEqual([false, 9]);
});
