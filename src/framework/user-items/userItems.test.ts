import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { time } from '#system/time';
import { CountableUserItem } from './CountableUserItem';
import { RestorableCountableUserItem } from './RestorableCountableUserItem';
import { UserItem, type UserItemData, type UserItemOptions } from './UserItem';
import { UserItemCollection } from './UserItemCollection';
import { UserItemFactory } from './UserItemFactory';
import { UserItemManager, type UserItemSyncHandler } from './UserItemManager';

const START = Date.UTC(2026, 11, 20, 4, 46, 16, 250);

beforeEach(() => time.setNow(START));
afterEach(() => {
  time.setNow(null);
  vi.restoreAllMocks();
});

const coin = (options: object = {}) => new CountableUserItem({ spec: 'resources', name: 'coin', ...options });
const energy = (options: Partial<UserItemData> = {}) =>
  new RestorableCountableUserItem({ spec: 'resources', name: 'energy', ...options });

test.each<[unknown, number, UserItemOptions?]>([
  [2.7, 2],
  ['many', 0],
  [undefined, 0],
  [-5, 0],
  [-5, 0, { overflow: true }],
  [-5, -1, { min: -1 }],
  [5, 1, { max: 1 }],
])('an amount given as %j starts as %i', (amount, expected, options) => {
  expect(coin({ amount, ...options }).amount).toBe(expected);
});

test('amounts keep to their limits, unless they may overflow', () => {
  const [limited, free] = [coin({ amount: 3, max: 10 }), coin({ amount: 3, max: 10, overflow: true })];
  const change = vi.fn();
  limited.on('change', change);
  for (const item of [limited, free]) item.merge(coin({ amount: 20 }));
  expect([limited.amount, limited.prevAmount, free.amount]).toEqual([10, 3, 23]);
  limited.maxAmount = 5;
  expect([limited.amount, limited.isMaxAmount]).toEqual([10, true]);
  for (const item of [limited, free]) item.substract(coin({ amount: 30 }));
  expect([limited.amount, free.amount]).toEqual([0, -7]);
  limited.substract(coin({ amount: 1 }));
  expect(change).toHaveBeenCalledTimes(2);
});

test('items take in only their own kind', () => {
  expect(coin({ amount: 1 }).merge(energy({ amount: 2 }))).toMatchObject({ amount: 3 });
  const item = energy({ amount: 1 });
  expect(() => item.merge(coin({ amount: 2 }))).toThrow('not instance of RestorableUserItemModel');
  expect(() => coin().merge(new UserItem({ spec: 'tags', name: 'payer' }))).toThrow(
    'not instance of CountableUserItemModel',
  );
  expect(item.amount).toBe(1);
});

test('a saved item reads back, its restore time in whole seconds', () => {
  const saved = energy({ amount: 7 }).serialize();
  time.setNow(START + 60_000);
  const item = energy(saved);
  expect(item.updatedAt.getTime()).toBe(START);
  expect(item.restoredAt.getTime()).toBe(START - 250);
  expect(item.serialize()).toEqual(saved);
  expect(energy({ ...saved, restoredAt: 'soon' }).restoredAt.getTime()).toBe(START + 60_000);
});

test('replacing a restorable item is one change without a stamp, an equal one none', () => {
  const item = energy({ amount: 7 });
  const change = vi.fn();
  item.on('change', change);
  item.replace(energy({ amount: 7 }));
  item.restoredAt = new Date(item.restoredAt);
  expect(change).not.toHaveBeenCalled();
  time.setNow(START + 1000);
  item.replace(energy({ amount: 5 }));
  expect(change).toHaveBeenCalledExactlyOnceWith(item, expect.objectContaining({ amount: 7 }), [
    { op: 'replace', path: '/amount', value: '-=2' },
    { op: 'replace', path: '/restoredAt', value: new Date(START + 1000).toISOString() },
  ]);
});

const DEFAULT_ITEMS = [
  { spec: 'resources', name: 'coin', amount: 10 },
  { spec: 'resources', name: 'energy', amount: 100 },
];

/** A manager over a saved list, and all that it announces and tells its sync handler. */
async function startManager(saved: unknown[]) {
  const log: string[] = [];
  const syncHandler: UserItemSyncHandler = {
    fetch: async () => saved as UserItemData[],
    sync: () => log.push('save'),
    onItemAdd: ({ name }) => log.push(`send new ${name}`),
    onItemChange: ({ name }) => log.push(`send ${name}`),
    onItemDelete: ({ name }) => log.push(`save without ${name}`),
  };
  const factory = new UserItemFactory({
    patterns: [
      { constructor: RestorableCountableUserItem, patterns: ['resources:energy'] },
      { constructor: CountableUserItem, patterns: ['resources'] },
      { constructor: CountableUserItem, options: { syncable: false }, patterns: ['inventory:slot'] },
    ],
  });
  const items = new UserItemManager({
    itemCollection: new UserItemCollection({ factory }),
    syncHandler,
    defaultItems: DEFAULT_ITEMS,
  });
  const announce = items.announce.bind(items);
  vi.spyOn(items, 'announce').mockImplementation((event, ...args) => {
    log.push(String(event));
    announce(event, ...args);
  });
  await items.init();
  return { items, log };
}

test('a start restores what can be read and adds what a player has from the start', async () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const strange = { spec: 'strange', name: 'thing' };
  const { items, log } = await startManager([
    strange,
    null,
    { spec: 'resources', name: 'energy', amount: 3 },
  ]);
  expect(items.serialize().map(({ name, amount }) => [name, amount])).toEqual([
    ['energy', 3],
    ['coin', 10],
  ]);
  expect(log).toEqual(['send new coin', 'add', 'add:resources:coin', 'save']);
  expect(error).toHaveBeenCalledWith(`UserItem object not resolved: ${JSON.stringify(strange)}`);
});

test('what happens to items is sent when it concerns the backend, and announced', async () => {
  const { items, log } = await startManager([]);
  const coins = (amount: number) => items.create({ spec: 'resources', name: 'coin', amount });
  const did = (action: () => unknown) => {
    log.length = 0;
    action();
    return [...log];
  };
  const change = ['send coin', 'change', 'change:resources:coin'];
  expect(did(() => items.spend([coins(99)]))).toEqual([...change, 'spend']);
  expect(did(() => items.spend([coins(1)]))).toEqual(['spend']);
  expect(did(() => items.add(coins(4), { overwrite: true }))).toEqual([...change, 'save']);
  const slot = { spec: 'inventory', name: 'slot', amount: 1 };
  expect(did(() => items.add(slot))).toEqual(['save', 'add', 'add:inventory:slot']);
  expect(did(() => items.add(slot))).toEqual(['save', 'change', 'change:inventory:slot']);

  const deleted = items.get('resources', 'coin');
  expect(did(() => items.delete('resources', 'coin'))).toEqual(['save without coin', 'delete']);
  expect(did(() => items.delete('resources', 'coin'))).toEqual([]);
  expect(did(() => deleted?.merge(coins(1)))).toEqual([]);
});

test('a grant names what was given, not what it has grown to', async () => {
  const { items } = await startManager([]);
  const charge = vi.fn();
  items.on('charge', charge);
  const cups = (amount: number) => items.create({ spec: 'resources', name: 'cup', amount });
  items.charge([cups(1), cups(2)]);
  const given = [1, 2].map((amount): unknown => expect.objectContaining({ amount }));
  expect(charge).toHaveBeenCalledWith({ items: given });
  expect(items.get('resources', 'cup')).toMatchObject({ amount: 3 });
});

test('a reward that is given again is worth the same again', async () => {
  const { items } = await startManager([]);
  const reward = [items.create({ spec: 'resources', name: 'cup', amount: 5 })];
  const amounts = [1, 2, 3].map(() => {
    items.charge(reward);
    return items.get('resources', 'cup')?.serialize().amount;
  });
  expect(amounts).toEqual([5, 10, 15]);
});

test('a listener that throws costs the player nothing of a grant', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { items } = await startManager([]);
  const booked = vi.fn();
  items.on('charge', booked);
  items.on('change:resources:coin', () => {
    throw new Error('broken');
  });
  const give = ['coin', 'energy'].map((name) => items.create({ spec: 'resources', name, amount: 1 }));
  items.charge(give);
  expect(warn).toHaveBeenCalledOnce();
  expect(items.serialize().map(({ amount }) => amount)).toEqual([11, 101]);
  expect(booked).toHaveBeenCalledOnce();
});
