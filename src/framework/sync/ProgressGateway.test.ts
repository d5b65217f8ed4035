import { afterEach, expect, test, vi } from 'vitest';
import { memoryStore } from '#system/storage';
import { system } from '#system/system';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { ServiceGateway } from '../gateway/ServiceGateway';
import { Autosave } from '../storage/Autosave';
import { LocalStorage } from '../storage/LocalStorage';
import { ProgressGateway } from './ProgressGateway';

afterEach(() => time.setNow(null));

/** A signed-in player, whose requests are recorded in `post`. */
async function openProgress() {
  time.setNow(0);
  const post = vi.fn(async (_path: string, _body: unknown) => ({ version: [1, 1] }));
  let session = 1;
  class Fake extends ServiceGateway {
    override get session() {
      return session;
    }
    override put = async () => ({ progress: null });
    override post = post as never;
  }
  const store = memoryStore();
  const autosave = new Autosave({ store });
  const progress = new ProgressGateway({
    gateway: new Fake(),
    autosave,
    storage: new LocalStorage({ autosave }),
  });
  await progress.settle();
  const sent = () => post.mock.calls.splice(0).map(([, body]) => (body as { changes: unknown }).changes);
  return { autosave, progress, sent, signInAgain: () => void session++, store };
}

test('the device stores every second, the backend gets ten seconds at once, and the rest when the page is hidden', async () => {
  const { autosave, progress, sent, store } = await openProgress();
  const written = vi.fn();
  autosave.on(Autosave.EVENT_WRITE, written);
  const play = async (seconds: number) => {
    for (let second = 0; second < seconds; second++) {
      await progress.put('/meta/common/board', time.now());
      time.setNow(time.now() + 1000);
      await settle();
    }
  };
  const board = (body: number) => [[{ method: 'put', path: '/meta/common/board', body }]];
  await play(1);
  expect(sent()).toEqual(board(0));
  written.mockClear();
  await play(9);
  expect([written.mock.calls.length, sent()]).toEqual([9, []]);
  await play(2);
  expect(sent()).toEqual(board(10_000));
  await play(1);
  expect(sent()).toEqual([]);
  // The page is closed before the device has written.
  vi.spyOn(store, 'write').mockReturnValueOnce(new Promise(() => {}));
  system.emit('hide');
  await settle();
  expect(sent()).toEqual(board(12_000));
  await progress.put('/meta/common/board', 'paid for');
  await progress.flush();
  expect(sent()).toEqual([[{ method: 'put', path: '/meta/common/board', body: 'paid for' }]]);
});

test('what the device is still writing when the page is hidden is sent before the rest: the backend refuses older changes', async () => {
  const { autosave, progress, sent, store } = await openProgress();
  let endWrite = () => {};
  const write = vi.spyOn(store, 'write');
  write.mockReturnValueOnce(new Promise((resolve) => (endWrite = resolve)));
  await progress.put('/meta/common/items', 'paid');
  void autosave.save();
  await progress.put('/meta/common/board', 'bought');
  system.emit('hide');
  await settle();
  endWrite();
  await settle();
  expect(sent()).toMatchObject([[{ body: 'paid' }], [{ body: 'bought' }]]);
});

test('what was played before another player has signed in is not sent as theirs', async () => {
  const { autosave, progress, sent, signInAgain } = await openProgress();
  signInAgain();
  await progress.put('/meta/common/board', 'of the first');
  await autosave.save();
  expect(sent()).toEqual([]);
});

test('the backend gets what is sent at once, even if the device never says whether the page still owns the store', async () => {
  const { progress, sent, store } = await openProgress();
  vi.spyOn(store, 'isOwned').mockReturnValue(new Promise(() => {}));
  system.emit('show');
  await progress.put('/coins', 5);
  await progress.flush();
  expect(sent()).toEqual([[{ method: 'put', path: '/coins', body: 5 }]]);
});
