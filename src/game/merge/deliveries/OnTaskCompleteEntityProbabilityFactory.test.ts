import { expect, test } from 'vitest';
import { RewardProbabilityFactory } from '#board/systems/probability-system/RewardProbabilityFactory';
import { type DeliveryTask, Task } from '#board/tasks/Task';
import { OnTaskCompleteEntityProbabilityFactory } from './OnTaskCompleteEntityProbabilityFactory';

const delivery = (type: string, reward: string): DeliveryTask =>
  new Task({ type, reward: [{ [reward]: { amount: 1 } }] });

test.each([
  ['common', 'common', 'own'],
  ['common', '7', 'next'],
  ['7', 'common', 'next'],
  ['8', '8', 'own'],
  ['common', null, 'own'],
])('a task of the list "%s", followed by one of "%s", gives the reward "%s"', (type, nextType, expected) => {
  const factory = new OnTaskCompleteEntityProbabilityFactory({
    rewardProbabilityFactory: new RewardProbabilityFactory({ getReplacement: () => null }),
    taskRegistry: { getNextTask: () => (nextType && delivery(nextType, 'next')) || null },
    isStoryTaskReady: (id) => id === 7,
  });
  expect(factory.create(delivery(type, 'own'))).toEqual({ [expected]: { amount: 1 } });
});
