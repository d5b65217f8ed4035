import { expect, test } from 'vitest';
import { Queue } from './Queue';

test('work waits for the work before it, also when that fails or is added by other work', async () => {
  const queue = new Queue();
  const log: string[] = [];
  const work = (name: string, last?: () => void) => async () => {
    log.push(`begin ${name}`);
    await Promise.resolve();
    log.push(`end ${name}`);
    last?.();
    return name;
  };
  const fail = () => {
    throw new Error('refused');
  };
  const first = expect(queue.run(work('first', fail))).rejects.toThrow('refused');
  const second = queue.run(work('second', () => void queue.run(work('third'))));
  await queue.whenEmpty();
  await first;
  expect(await second).toBe('second');
  expect(log).toEqual(['first', 'second', 'third'].flatMap((name) => [`begin ${name}`, `end ${name}`]));
});
