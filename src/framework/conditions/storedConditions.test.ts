import { expect, test } from 'vitest';
import { RuntimeStorage } from '../storage/RuntimeStorage';
import { StorageActionCondition, StorageCounterCondition } from './storedConditions';

const ask = async (condition: { check(): Promise<boolean> }, times: number) => {
  const answers = [];
  for (let i = 0; i < times; i++) answers.push(await condition.check());
  return answers;
};

test.each([
  ['every second time', { triggerValue: 2, resetOn: 2 }, [false, true, false, true]],
  ['once, counting down', { startValue: 3, triggerValue: 0, step: -1 }, [false, false, true, false, false]],
] as const)('a counter holds %s', async (_, options, expected) => {
  const condition = new StorageCounterCondition({ storage: new RuntimeStorage(), key: 'count', ...options });
  expect(await ask(condition, expected.length)).toEqual(expected);
});

test('a flag holds until it is set, or until it has been asked for', async () => {
  const storage = new RuntimeStorage();
  expect(await ask(new StorageActionCondition({ storage, key: 'a', value: false, toggle: true }), 3)).toEqual(
    [true, false, false],
  );
  expect(await ask(new StorageActionCondition({ storage, key: 'b', value: true }), 2)).toEqual([true, true]);
  expect(await storage.getItem('b')).toBeNull();
});
