import { expect, test } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { MoneyDashMiniTaskConfigGetter } from './MoneyDashMiniTaskConfigGetter';

test('the tasks of the coin event depend on the level of the player', () => {
  const sets = new MoneyDashMiniTaskConfigGetter({
    rawConfigGetter: new ValueGetter(
      [5, 15].map((userLevel) => ({ key: `${userLevel}`, userLevel, tasks: [50] })),
    ),
    userLevelGetter: new ValueGetter(14),
  }).get();
  expect(sets.map(({ key, set }) => [key, set.condition.check()])).toEqual([
    ['5', true],
    ['15', false],
  ]);
  const [task] = sets[0]!.set.collection.getTasks();
  expect([task?.isValidEvent('CHARGE_COINS'), task?.isValidEvent('MERGE')]).toEqual([true, false]);
});
