import '../testing/world';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { time } from '#system/time';
import { Node } from '../nodes/Node';
import { definePrefab } from '../scenes/prefabs';
import type { AssetError } from './AssetError';
import { asset, assetAt, bundles } from './bundles';

/** A new bundle for each test, since loaded assets are never unloaded. */
const MANIFEST = {
  shaky: { cinema: { json: 'cinema.json#it' }, 'cinema/intro': { json: 'intro.json#it' } },
  bare: { cinema: { json: 'bare.json#it' } },
  lossy: { cinema: { json: 'lost.json#it' } },
  stale: { cinema: { json: 'kept.json#it' } },
  loud: {
    ...Object.fromEntries([...'123456'].map((name) => [name, { audio: `${name}.mp3` }])),
    cinema: { json: 'last.json#it' },
  },
  slow: Object.fromEntries([...'1234567'].map((name) => [name, { json: `${name}.json#it` }])),
  dialogs: {
    cinema: { json: 'a.json#it' },
    'cinema/intro': { json: 'b.json#it' },
    cinema2: { json: 'c.json#it' },
  },
  tables: { orders: { json: 'orders.json#it' } },
};

let asked: string[] = [];
/** How often the next requests for each file fail. */
let failures: Record<string, number> = {};

beforeEach(() => {
  time.setNow(0);
  asked = [];
  failures = {};
  vi.stubGlobal('fetch', async (address: string) => {
    const file = address.replace('/assets/', '');
    asked.push(file);
    const left = failures[file] ?? 0;
    failures[file] = left - 1;
    if (left > 0) throw new TypeError('Failed to fetch');
    return Response.json(file === 'manifest.json' ? MANIFEST : { it: { file } });
  });
});
afterEach(() => {
  time.setNow(null);
  vi.unstubAllGlobals();
});

/** Moves the clock on until the promise settles, and returns how many milliseconds that took. */
async function hurry(promise: Promise<unknown>): Promise<number> {
  let isSettled = false;
  const settle = () => (isSettled = true);
  promise.then(settle, settle);
  for (;;) {
    await new Promise(setImmediate);
    if (isSettled) return time.now();
    time.setNow(time.now() + 500);
  }
}

test('a file that fails twice still loads; one that fails four times leaves the rest of its folder', async () => {
  failures = { 'cinema.json': 2, 'intro.json': 4 };
  const bundle = await bundles.open('shaky');
  const loading = bundle.loadDir('cinema').catch((reason: AssetError) => reason);
  expect(await hurry(loading)).toBe(3500);
  expect(await loading).toMatchObject({
    kind: 'failed',
    path: 'shaky/cinema/intro',
    loaded: [{ name: 'cinema', json: { file: 'cinema.json' } }],
  });
  await expect(bundle.loadDir('cinema')).resolves.toHaveLength(2);
});

test('a request without an answer, or with half of one, is sent again', async () => {
  const { fetch } = globalThis;
  const broken = [
    (lost: AbortSignal) => new Promise<Response>((_, reject) => lost.addEventListener('abort', reject)),
    async (lost: AbortSignal) => {
      const start = (body: ReadableStreamDefaultController) => {
        body.enqueue(new TextEncoder().encode('{"it"'));
        lost.addEventListener('abort', () => body.error());
      };
      return new Response(new ReadableStream({ start }));
    },
  ];
  vi.stubGlobal('fetch', (address: string, { signal }: { signal: AbortSignal }) => {
    const answer = address.endsWith('lost.json') && broken.shift();
    return answer ? answer(signal) : fetch(address);
  });
  const loading = bundles.open('lossy').then((bundle) => bundle.load('cinema'));
  expect(await hurry(loading)).toBe(15_000 + 500 + 15_000 + 1000);
  await expect(loading).resolves.toMatchObject({ json: { file: 'lost.json' } });
});

test('a file that was refused once loads, though the browser keeps that answer', async () => {
  const stale = await bundles.open('stale');
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', async (address: string, { cache }: RequestInit) =>
    cache === 'reload' ? fetch(address) : new Response('Forbidden', { status: 403 }),
  );
  await expect(stale.load('cinema')).resolves.toMatchObject({ json: { file: 'kept.json' } });
});

test('while six files come slowly, the next one waits for its turn, and does not count as lost', async () => {
  const slow = await bundles.open('slow');
  const { fetch } = globalThis;
  let [open, most] = [0, 0];
  vi.stubGlobal('fetch', async (address: string) => {
    most = Math.max(most, ++open);
    const parts = ['{"it"', ':', '{}', '}'];
    const pull = async (body: ReadableStreamDefaultController) => {
      await new Promise<void>((resolve) => time.timeout(resolve, 10_000));
      const part = parts.shift();
      if (part) return body.enqueue(new TextEncoder().encode(part));
      open--;
      body.close();
    };
    await fetch(address);
    return new Response(new ReadableStream({ pull }));
  });
  asked = [];
  expect(await hurry(slow.loadDir(''))).toBe(100_000);
  expect([asked.length, most]).toEqual([7, 6]);
});

test('six sounds without an answer leave their places to the next file', async () => {
  const loud = await bundles.open('loud');
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', (address: string, { signal }: { signal: AbortSignal }) =>
    address.endsWith('.mp3')
      ? new Promise((_, reject) => signal.addEventListener('abort', reject))
      : fetch(address),
  );
  const sounds = Promise.allSettled([...'123456'].map((name) => loud.load(name)));
  expect(await hurry(loud.load('cinema'))).toBe(15_000);
  await hurry(sounds);
});

test('what the manifest does not list is missing at once', async () => {
  const bundle = await bundles.open('bare');
  asked = [];
  await expect(bundle.load('chat')).rejects.toMatchObject({ kind: 'missing', path: 'bare/chat' });
  await expect(bundle.load('cinema', 'texture')).rejects.toMatchObject({ kind: 'missing' });
  await expect(bundles.open('nowhere')).rejects.toMatchObject({ kind: 'missing', path: 'nowhere' });
  await expect(bundle.loadDir('chat')).resolves.toEqual([]);
  expect(asked).toEqual([]);
});

test('an asset is fetched once and stays the same object; folders go by whole segments', async () => {
  expect(() => assetAt('dialogs/cinema')).toThrow('Bundle "dialogs" not found');
  const dialogs = await bundles.open('dialogs');
  expect(() => assetAt('dialogs/cinema')).toThrow('Resource "cinema" in bundle "dialogs" not found');

  asked = [];
  const progress = vi.fn();
  const [first, [second, intro]] = await Promise.all([
    dialogs.load('cinema'),
    dialogs.loadDir('cinema', progress),
  ]);
  expect(second).toBe(first);
  expect(asset('dialogs/cinema', 'json')).toBe(first);
  expect(dialogs.list('')).toEqual([first, intro]);
  expect(progress.mock.calls).toEqual([
    [1, 2],
    [2, 2],
  ]);
  expect(asked).toEqual(['a.json', 'b.json']);
});

test('a prefab brings what it uses, also when prefabs use each other', async () => {
  definePrefab('windows/a', () => new Node(), ['windows/b']);
  definePrefab('windows/b', () => new Node(), ['windows', 'tables/orders']);
  const windows = await bundles.open('windows');
  await windows.load('a');
  expect(asset('tables/orders', 'json').json).toEqual({ file: 'orders.json' });
});
