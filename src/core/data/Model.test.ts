import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { time } from '#system/time';
import { Model } from './Model';

const START = Date.UTC(2024, 0, 31, 12);
const iso = (ms: number) => new Date(ms).toISOString();

/** The constructor throws if the compiler ever turns the declaration into a class field. */
class Purse extends Model {
  declare amount: number;
}

beforeEach(() => time.setNow(START + 1000));
afterEach(() => time.setNow(null));

test('writing a field stamps it, announces it and gives its patch', () => {
  const purse = new Purse({ amount: 5, updatedAt: iso(START) });
  const seen: unknown[] = [];
  purse.on('change', (...args) => seen.push(args));
  purse.on('change:amount', (...args) => seen.push(args));
  purse.amount = 5;
  expect([seen, purse.updatedAt.getTime()]).toEqual([[], START]);
  purse.amount = 7;
  expect(seen).toEqual([[purse], [purse, 7]]);
  expect(purse.getPrevProperties()).toEqual({ amount: 5, updatedAt: new Date(START) });
  expect(purse.getPatchOperations()).toEqual([
    { op: 'replace', path: '/amount', value: '+=2' },
    { op: 'replace', path: '/updatedAt', value: iso(START + 1000) },
  ]);
});

test('a batch of fields is one change without a stamp', () => {
  const purse = new Purse({ amount: 5, updatedAt: START, kind: 1 });
  const change = vi.fn();
  purse.on('change', change);
  purse.set({ amount: 4, kind: 'a', owner: 'new', updatedAt: purse.updatedAt });
  expect(change).toHaveBeenCalledOnce();
  expect(purse.getPatchOperations()).toEqual([
    { op: 'replace', path: '/amount', value: '-=1' },
    { op: 'replace', path: '/kind', value: 'a' },
    { op: 'add', path: '/owner', value: 'new' },
  ]);
  purse.assign({ unknown: 1, owner: 'next', amount: 9 });
  expect(purse.serialize()).toEqual({
    amount: 9,
    kind: 'a',
    owner: 'next',
    updatedAt: new Date(START + 1000),
  });
});

test('received data cannot reach the prototype, and an unreadable stamp counts as none', () => {
  const received = JSON.parse(
    '{"__proto__": {"rich": true}, "constructor": 1, "updatedAt": "soon"}',
  ) as object;
  const model = new Model({ ...received });
  model.set({ ...received });
  expect(Reflect.get(model.serialize(), 'rich')).toBeUndefined();
  expect(new Model({ ...received }).serialize()).toEqual({ updatedAt: new Date(START + 1000) });
});
