import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Fetch, type FetchOptions } from '#core/http/Fetch';
import { startServer, type RunningServer } from '#server/startServer';
import { memoryStore } from '#system/storage';
import { createProgram, signIn } from '../testing/createProgram';
import type { User } from './User';

let folder: string;
let server: RunningServer;
const start = (port = 0) => startServer({ port, file: join(folder, 'players.json') });

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'players-'));
  server = await start();
});

afterEach(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

const backendUrl = () => `http://127.0.0.1:${server.port}`;
const coin = (user: User, amount: number) => user.items.create({ spec: 'resources', name: 'coin', amount });
const coins = (user: User) => user.items.get('resources', 'coin')?.serialize().amount;

test('a grant is one patch on the wire, announced and kept', async () => {
  const sent = vi.fn<(url: string, options?: FetchOptions) => void>();
  const program = createProgram({
    backendUrl: backendUrl(),
    store: memoryStore(),
    fetch: (url, options) => {
      sent(url, options);
      return Fetch(url, options);
    },
  });
  const user = await signIn(program, 'anna');
  const gateway = program.create('ServiceGateway');
  await gateway.get('/users');
  sent.mockClear();

  const events: unknown[] = [];
  for (const event of ['charge', 'change:resources:coin', 'change'])
    user.items.on(event, (payload: object) => events.push([event, payload]));
  user.items.charge([coin(user, 5)], { sourced: 'test' });
  const item = user.items.get('resources', 'coin');
  expect(events).toEqual([
    ['change', item],
    ['change:resources:coin', item],
    ['charge', { items: [expect.objectContaining({ name: 'coin', amount: 5 })], sourced: 'test' }],
  ]);
  expect(await program.create('Storage').getItem('user.items')).toContainEqual(item?.serialize());
  expect(coins(user)).toBe(15);

  expect(await gateway.get('/user/items')).toContainEqual(item?.serialize());
  const [[url, options] = []] = sent.mock.calls;
  expect(sent).toHaveBeenCalledTimes(2);
  expect(url).toMatch(/\/user\/item\/resources\/coin\?token=/);
  expect(options).toMatchObject({ method: 'POST', headers: { 'X-HTTP-Method-Override': 'PATCH' } });
  expect(JSON.parse(options?.body ?? '')).toEqual([
    { op: 'replace', path: '/amount', value: '+=5' },
    { op: 'replace', path: '/updatedAt', value: item?.serialize().updatedAt },
  ]);
});

test('progress outlives restarts and a dead network, and belongs to one player of the device', async () => {
  const store = memoryStore();
  const run = vi.fn(() => Promise.resolve());
  const restart = () => createProgram({ backendUrl: backendUrl(), store, run, delay: 1 });

  let program = restart();
  await program.create('Storage').setItem('agreedGDPR', true);
  let anna = await signIn(program, 'anna');
  expect(anna.isFirstVisit).toBe(true);
  anna.items.charge([coin(anna, 5), anna.items.create({ spec: 'entities', name: 'chest' })]);
  anna.items.spend([coin(anna, 3)]);
  anna.settings.set('music', false);
  await program.create('ServiceGateway').get('/users');

  program = restart();
  anna = await signIn(program, 'anna');
  expect([coins(anna), anna.items.has('entities', 'chest'), anna.isFirstVisit]).toEqual([12, true, false]);
  expect([anna.settings.get('music'), anna.settings.get('sound')]).toEqual([false, true]);

  const { port } = server;
  await server.close();
  anna.items.charge([coin(anna, 30)]);
  await vi.waitFor(() => expect(run).toHaveBeenCalledOnce());
  expect(run).toHaveBeenCalledWith('ShowNetworkErrorWindow', expect.anything());
  server = await start(port);

  program = restart();
  const boris = await signIn(program, 'boris');
  expect([coins(boris), boris.settings.get('music')]).toEqual([10, true]);
  boris.items.spend([coin(boris, 99)]);
  const storage = program.create('Storage');
  expect((await storage.getKeys()).sort()).toEqual(['user.items', 'user.items.$updatedAt']);
  await storage.clear();

  program = restart();
  expect(await program.create('Storage').getItem('agreedGDPR')).toBe(true);
  anna = await signIn(program, 'anna');
  expect(coins(anna)).toBe(42);
  expect(await program.create('ServiceGateway').get('/user/items')).toEqual(anna.items.serialize());
});
