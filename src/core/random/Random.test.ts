import { afterEach, expect, test } from 'vitest';
import { setRandom } from '#system/random';
import { Random } from './Random';

afterEach(() => setRandom());

test('equal seeds make equal choices', () => {
  const draw = (seed: string) => {
    const random = new Random(seed);
    return [random.getNumber(), random.uid(), random.shuffle([1, 2, 3, 4, 5, 6]), random.uuid()];
  };
  expect(draw('orders/cafe')).toEqual(draw('orders/cafe'));
  expect(draw('orders/cafe')).not.toEqual(draw('orders/park'));
});

test('choices follow from the number drawn', () => {
  const random = new Random();
  const drawing = <T>(number: number, choose: () => T): T => {
    setRandom(() => number);
    return choose();
  };
  expect(drawing(0.999, () => random.getInteger(-3, 3))).toBe(2);
  expect(drawing(0, () => random.getInteger(-3, 3))).toBe(-3);
  expect(drawing(0.4567, () => random.getFloat(0, 1))).toBe(0.5);
  expect(drawing(0.4567, () => random.getFloat(0, 1, 10))).toBe(0.46);
  expect(drawing(0.4567, () => random.getFloat(0, 1, 0))).toBe(0.4567);
  const weights = { a: 1, b: 0, c: 3 };
  expect([0, 0.249, 0.25, 0.999].map((n) => drawing(n, () => random.getProbability(weights)))).toEqual([
    ...'aacc',
  ]);
  expect(random.getProbability({ a: 0 })).toBe('');
  expect(random.sample([])).toBeNull();
});

test('identifiers have the form of version 4', () => {
  expect(new Random('any').uuid()).toMatch(
    /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
  );
});
