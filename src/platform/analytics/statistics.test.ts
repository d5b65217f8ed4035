import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HttpClientRequestError } from '#core/http/HttpClientRequestError';
import { Autosave } from '#framework/storage/Autosave';
import { LocalStorage } from '#framework/storage/LocalStorage';
import { RawStorageAdapter } from '#framework/storage/StorageAdapter';
import { memoryStore } from '#system/storage';
import { BufferAnalyticsProvider } from './BufferAnalyticsProvider';
import { BundleAnalyticsProvider } from './BundleAnalyticsProvider';
import type { NumberedEvent } from './ServerAnalyticsConnect';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const takeAll = (events: readonly NumberedEvent[]): unknown =>
  events.map(({ id }) => ({ id, success: true }));

/** One run of the game. `backend` answers with a value, or with the status of a refusal. */
function begin(device = memoryStore(), backend: typeof takeAll = takeAll, player = '7') {
  const storage = new LocalStorage({ autosave: new Autosave({ store: device }) });
  storage.setPrefix(player);
  const requests: NumberedEvent[][] = [];
  const run = {
    backend,
    requests,
    get sent() {
      return requests.map((events) => events.map(({ name }) => name).join(' '));
    },
  };
  const post = async (events: readonly NumberedEvent[]) => {
    requests.push([...events]);
    const answer = run.backend(events);
    if (typeof answer !== 'number') return answer;
    throw new HttpClientRequestError('ERROR_TYPE_OTHER', answer || null, 'refused');
  };
  const provider = new BufferAnalyticsProvider({
    provider: new BundleAnalyticsProvider({ connect: { post } }),
    storage: new RawStorageAdapter({ storage, root: 'analytics', prefix: 'buffer' }),
  });
  const log = (...names: string[]) => names.forEach((name) => void provider.logEvent(name, { name }));
  const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
  return { ...run, run, device, provider, log, wait };
}

const namesFrom = (first: number, count: number) => Array.from({ length: count }, (_, i) => `e${first + i}`);

test('events go ten at a time, each request after the answer to the last, with numbers in a row', async () => {
  const { provider, log, wait, run } = begin();
  await provider.init();
  log(...namesFrom(1, 25));
  await wait(0.1);
  expect(run.requests.map((events) => events.length)).toEqual([10]);
  await wait(1);
  expect(run.requests.map((events) => events.length)).toEqual([10, 10, 5]);
  expect(run.requests.flat().map(({ id }) => id)).toEqual(Array.from({ length: 25 }, (_, i) => i + 1));
});

test.each<[situation: string, answer: typeof takeAll, kept: string[], warnings: number]>([
  ['no network', () => 0, ['a', 'b', 'c'], 0],
  ['a backend that fails', () => 503, ['a', 'b', 'c'], 0],
  ['a page in place of an answer', () => '<html>', ['a', 'b', 'c'], 0],
  ['an answer without the last one', (events) => takeAll(events.slice(0, 2)), ['c'], 0],
  ['a refusal of the request', () => 400, [], 1],
  [
    'a refusal of one event',
    (events) => events.map(({ id, name }) => ({ id, success: name !== 'b', error: 'x' })),
    [],
    1,
  ],
])('%s: what has not been taken is sent again after ten seconds', async (_, answer, kept, warnings) => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { provider, log, wait, run } = begin(memoryStore(), answer);
  await provider.init();
  log('a', 'b', 'c');
  await wait(5);
  expect(warn).toHaveBeenCalledTimes(warnings);
  if (kept.length > 0) log('early');
  await wait(1);
  expect(run.sent).toEqual(['a b c']);
  run.backend = takeAll;
  await wait(6);
  log('late');
  await wait(1);
  expect(run.sent.slice(1)).toEqual([[...kept, ...(kept.length > 0 ? ['early'] : []), 'late'].join(' ')]);
});

test('a killed game sends in its next run what it could not, and nothing of another player', async () => {
  const device = memoryStore();
  const offline = begin(device, () => 0);
  await offline.provider.init();
  // The player does something twice a second for some minutes.
  const played = namesFrom(1, 900);
  for (const name of played) {
    offline.log(name);
    await offline.wait(0.5);
  }
  // The game saves its events within a second.
  await offline.wait(1);

  const other = begin(device, takeAll, '8');
  await other.provider.init();
  other.log('theirs');
  await other.wait(1);
  expect(other.run.sent).toEqual(['theirs']);

  const next = begin(device);
  // The first events arrive before the device has answered.
  const reading = next.provider.init();
  next.log('early');
  await reading;
  next.log('late');
  await next.wait(60);
  expect(next.run.sent.join(' ').split(' ')).toEqual([...played, 'early', 'late']);
  const last = begin(device);
  await last.provider.init();
  expect(last.provider.getEventBuffer().items).toEqual([]);
});

test('of more than a thousand events the oldest are given up', async () => {
  const { provider, log } = begin(memoryStore(), () => 0);
  await provider.init();
  log(...namesFrom(1, 1002));
  const { items } = provider.getEventBuffer();
  expect([items.length, items[0]?.name, items.at(-1)?.name]).toEqual([1000, 'e3', 'e1002']);
});
