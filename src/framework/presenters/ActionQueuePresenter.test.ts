import { expect, test, vi } from 'vitest';
import { EmitterEvent } from '#core/events/EmitterEvent';
import { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import { settle } from '#system/testing/settle';
import { ActionQueuePresenter } from './ActionQueuePresenter';

/** A queue of actions that the test ends, on a screen that can be busy. */
async function open(prepare?: () => Promise<unknown>) {
  const emitter = new EventEmitter();
  const ends: { resolve: () => void; reject: (error: Error) => void }[] = [];
  const run = vi.fn(
    (..._: unknown[]) => new Promise<void>((resolve, reject) => ends.push({ resolve, reject })),
  );
  const screen = { isFree: true };
  const event = (name: string) => new EmitterEvent(new ValueGetter(emitter), name);
  const queue = new ActionQueuePresenter({
    actionManager: { run },
    actionEvents: [[event('reward'), 'ShowDailyRewardWindow']],
    queueCondition: { check: () => screen.isFree },
    queueUpdateEvent: event('closed'),
    prepare,
  });
  await queue.init();
  const end = async (error?: Error) => {
    if (error) ends.at(-1)!.reject(error);
    else ends.at(-1)!.resolve();
    await settle();
  };
  return { emitter, queue, screen, end, ran: () => run.mock.calls.flat() };
}

test('actions wait for each other, and for a free screen', async () => {
  const { emitter, queue, screen, end, ran } = await open();
  emitter.announce('reward');
  queue.add('ShowTaskWindow');
  emitter.announce('closed');
  expect(ran()).toEqual(['ShowDailyRewardWindow']);
  screen.isFree = false;
  await end();
  expect(ran()).toEqual(['ShowDailyRewardWindow']);
  screen.isFree = true;
  emitter.announce('closed');
  expect(ran()).toEqual(['ShowDailyRewardWindow', 'ShowTaskWindow']);
  queue.add('ShowLevelWindow');
  queue.release();
  await end();
  emitter.announce('reward');
  queue.add('ShowDayUpWindow');
  expect(ran()).toHaveLength(2);
});

test('one that fails is not tried again, and those behind it wait for the next occasion', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { emitter, queue, end, ran } = await open();
  queue.add('ShowLevelWindow');
  queue.add('ShowTaskWindow');
  await end(new Error('offline'));
  expect([ran(), warn.mock.calls.length]).toEqual([['ShowLevelWindow'], 1]);
  emitter.announce('closed');
  expect(ran()).toEqual(['ShowLevelWindow', 'ShowTaskWindow']);
});

test('the first one waits for what it needs, and all run without it if that fails', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  let fail = (_: Error) => {};
  const { queue, screen, emitter, ran } = await open(() => new Promise((_, reject) => (fail = reject)));
  queue.add('ShowLevelWindow');
  await settle();
  expect(ran()).toEqual([]);
  screen.isFree = false;
  fail(new Error('offline'));
  await settle();
  expect(ran()).toEqual([]);
  screen.isFree = true;
  emitter.announce('closed');
  await settle();
  expect(ran()).toEqual(['ShowLevelWindow']);
});
