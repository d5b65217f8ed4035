import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { type IncomingMessage, request as httpRequest } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { claimFile } from './claimFile';
import { type RunningServer, startServer } from './startServer';

let folder: string;
let file: string;
let server: RunningServer;

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'players-'));
  file = join(folder, 'players.json');
  server = await startServer({ port: 0, file });
});

afterEach(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

async function restart(): Promise<void> {
  await server.close();
  server = await startServer({ port: 0, file });
}

/** Sends a request like the game: "PATCH" is sent as a POST, and everything except "GET" has a body. */
async function send(line: string, body: unknown = {}, headers: Record<string, string> = {}) {
  const [method = '', path = ''] = line.split(' ');
  const response = await fetch(`http://127.0.0.1:${server.port}${path}`, {
    method: method === 'PATCH' ? 'POST' : method,
    headers: {
      'Content-Type': 'application/json',
      ...(method === 'PATCH' ? { 'X-HTTP-Method-Override': method } : {}),
      ...headers,
    },
    ...(method === 'GET' ? {} : { body: typeof body === 'string' ? body : JSON.stringify(body) }),
  });
  return { status: response.status, headers: response.headers, answer: (await response.json()) as unknown };
}

async function signIn(userId = 'phone') {
  const { answer } = await send('POST /auth', { type: 'device', userId, payload: { utm: null } });
  const { token } = answer as { token: string };
  return async (line: string, body?: unknown) => {
    const [method, path = ''] = line.split(' ');
    return send(`${method} ${path}${path.includes('?') ? '&' : '?'}token=${token}`, body);
  };
}

const coin = { spec: 'resources', name: 'coin', amount: 10, updatedAt: '2024-01-30T11:05:09.700Z' };

test('a device gets the same player again, even after a restart, and other devices get their own ones', async () => {
  const asPlayer = await signIn();
  // The file is written at once, in case the backend is killed.
  expect(readFileSync(file, 'utf8')).toContain('"userId":"phone"');
  const first = (await asPlayer('GET /users')).answer as { id: string };
  expect(first).toMatchObject({ isNew: true, attributes: { sessionNumber: 1 } });
  expect(first.id).not.toContain('.');
  await asPlayer('POST /user/items', coin);

  await restart();
  expect((await asPlayer('GET /user/items')).answer).toEqual([coin]);
  const again = await signIn();
  expect((await again('GET /users')).answer).toMatchObject({
    id: first.id,
    isNew: false,
    attributes: { sessionNumber: 2 },
  });
  const other = await signIn('another phone');
  expect((await other('GET /user/items')).answer).toEqual([]);
  expect((await other(`DELETE /user/reset?id=${first.id}`)).status).toBe(403);

  await again(`DELETE /user/reset?id=${first.id}`);
  expect((await again('GET /user/items')).answer).toEqual([]);
  expect((await again('GET /users')).answer).toMatchObject({ id: first.id, isNew: true });
});

test('a player who signs in again because the first answers were lost is still new', async () => {
  await (
    await signIn()
  )('GET /users');
  const again = await signIn();
  expect((await again('GET /users')).answer).toMatchObject({ isNew: true, attributes: { sessionNumber: 1 } });
});

test('a patch changes the stored amount, even of an item that was never sent', async () => {
  const asPlayer = await signIn();
  await asPlayer('POST /user/items', coin);
  const updatedAt = '2024-02-01T00:00:00.000Z';
  const grant = [
    { op: 'replace', path: '/amount', value: '+=5' },
    { op: 'replace', path: '/updatedAt', value: updatedAt },
  ];
  await asPlayer('PATCH /user/item/resources/coin', grant);
  await asPlayer('PATCH /user/item/offers/newbiePack', [{ op: 'replace', path: '/amount', value: '-=1' }]);
  expect((await asPlayer('GET /user/items')).answer).toEqual([
    { ...coin, amount: 15, updatedAt },
    { spec: 'offers', name: 'newbiePack', amount: -1 },
  ]);
});

const exported = { 'user.items': [coin], 'meta.common.tasks': { day: 4 }, 'meta.common.$updatedAt': 'today' };
const kept = { 'user.items': [coin], 'meta.common.tasks': { day: 4 } };

test('the later copy of a device replaces the progress completely or not at all', async () => {
  const asPlayer = await signIn();
  const offer = async (version: unknown, progress = {}) =>
    (await asPlayer('PUT /progress', { version, progress })).answer;
  expect(await offer(null)).toEqual({ progress: null });
  expect(await offer(null, exported)).toEqual({ progress: null });
  expect(await offer(null)).toEqual({ progress: kept });
  expect(await offer([1, 7], exported)).toEqual({ progress: null });
  expect(await offer([1, 6], { 'user.items': [] })).toEqual({ progress: kept });
  expect(await offer([0, 9], { 'user.items': [] })).toEqual({ progress: kept });
  expect(await offer([1, 7], { 'meta.common.map': 1, 'user.items': [coin, { spec: 'half' }] })).toEqual({
    progress: null,
  });
  expect(await offer('no version')).toEqual({ progress: { 'user.items': [coin], 'meta.common.map': 1 } });
});

test('changes of one moment are made together, and only once', async () => {
  const asPlayer = await signIn();
  await asPlayer('POST /user/items', coin);
  const grant = { method: 'patch', path: '/user/item/resources/coin' };
  const body = [{ op: 'replace', path: '/amount', value: '+=5' }];
  const order = (day: number) => ({ method: 'put', path: '/meta/common/tasks', body: { day } });
  const send = async (write: number, ...changes: object[]) =>
    (await asPlayer('POST /changes', { version: [1, write], changes })).status;
  const state = async () => [
    (await asPlayer('GET /user/items')).answer,
    (await asPlayer('GET /meta/common')).answer,
  ];
  const after = [[{ ...coin, amount: 15 }], { tasks: { day: 1 } }];
  expect(await send(1, { ...grant, body }, order(1))).toBe(200);
  expect(await state()).toEqual(after);
  expect(await send(1, { ...grant, body }, order(1))).toBe(200);
  expect(await send(2, order(2), { ...grant, body: 'half' })).toBe(400);
  expect(await send(2, order(2), { ...order(2), path: '/meta/common/__proto__' })).toBe(400);
  expect(await send(2, order(2), { ...order(2), path: '/somewhere' })).toBe(404);
  expect(await state()).toEqual(after);
});

test('a new sign-in ends the session before', async () => {
  const phone = await signIn();
  const tablet = await signIn();
  expect([(await phone('GET /user/items')).status, (await tablet('GET /user/items')).status]).toEqual([
    401, 200,
  ]);
});

test('the answer contains the requested modules, without those that have no value', async () => {
  const asPlayer = await signIn();
  await asPlayer('PUT /meta/common/tasks', { day: 2 });
  await asPlayer('PUT /meta/common/orders', [1]);
  await asPlayer('PUT /meta/common/map', null);
  const asked = '?modules[]=tasks&modules[]=map&modules[]=constructor';
  expect((await asPlayer(`GET /meta/common${asked}`)).answer).toEqual({ tasks: { day: 2 } });
  expect((await asPlayer('GET /meta/common')).answer).toEqual({ tasks: { day: 2 }, orders: [1] });
});

test('settings are null until they are set, and a patch keeps those that it does not name', async () => {
  const asPlayer = await signIn();
  expect((await asPlayer('PUT /user/settings', {})).answer).toBeNull();
  await asPlayer('PATCH /user/settings', { music: false, locale: 'ru' });
  await asPlayer('PATCH /user/settings', { music: true });
  expect((await asPlayer('GET /user/settings')).answer).toEqual({ music: true, locale: 'ru' });
});

test('an imported progress file replaces the progress of the backend and of the devices', async () => {
  let asPlayer = await signIn();
  await asPlayer('PUT /meta/common/map', { gate: 1 });
  await asPlayer('PUT /progress/import', exported);
  await asPlayer('POST /changes', {
    version: [1, 99],
    changes: [{ method: 'put', path: '/meta/common/map' }],
  });
  asPlayer = await signIn();
  const { answer } = await asPlayer('PUT /progress', { version: [1, 99], progress: {} });
  expect(answer).toEqual({ progress: kept });
});

test('bad requests are refused and change nothing', async () => {
  const asPlayer = await signIn();
  await asPlayer('POST /user/items', coin);
  await asPlayer('PUT /meta/common/tasks', { day: 2 });
  const state = async () => [
    (await asPlayer('GET /user/items')).answer,
    (await asPlayer('GET /meta/common')).answer,
    (await asPlayer('GET /user/settings')).answer,
  ];
  const before = await state();
  const half = { op: 'replace', path: '/amount', value: '+=5' };
  for (const [line, body, status] of [
    ['PUT /progress', '{"progress": [', 400],
    ['PUT /meta/common/tasks', '', 400],
    ['POST /user/items', [], 400],
    ['PATCH /user/settings', '{"__proto__": {"music": true}}', 400],
    ['PATCH /user/settings', '{"a": [{"__proto__": 1}]}', 400],
    ['PUT /meta/common/__proto__', { day: 3 }, 400],
    ['PUT /meta/common/%E0%A4%A', { day: 3 }, 400],
    ['PUT /meta/common/tasks', JSON.stringify('x'.repeat(1024 * 1024)), 413],
    ['PATCH /user/item/resources/coin', [half, { op: 'replace', path: '/price', value: 1 }], 400],
    ['PATCH /user/item/resources/coin', [half, { op: 'replace', path: '/amount', value: '+=x' }], 400],
    ['PATCH /user/item/resources/coin', [half, { op: 'remove', path: '/amount' }], 400],
    ['PATCH /user/item/resources/coin', [half, null], 400],
    ['PUT /user/friends', {}, 404],
    ['POST /purchase/google-play', { type: 'app', productId: 'a', transactionId: '1' }, 400],
  ] as const) {
    const refusal = await asPlayer(line, body);
    expect([line, refusal.status]).toEqual([line, status]);
    expect(refusal.answer).toEqual({ error: expect.any(String) as string });
  }
  for (const token of ['', '?token=', '?token=made-up']) {
    expect((await send(`GET /user/items${token}`)).status).toBe(401);
  }
  expect((await send('POST /auth', { type: 'device' })).status).toBe(400);
  expect(await state()).toEqual(before);
});

test('a damaged file is set aside with a warning', async () => {
  await server.close();
  for (const text of ['[{"id": "half', '{"players": []}', '[{}]']) {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    writeFileSync(file, text);
    server = await startServer({ port: 0, file });
    expect(warn).toHaveBeenCalledOnce();
    expect(readdirSync(folder).filter((name) => name.includes('damaged'))).not.toEqual([]);
    expect((await (await signIn())('GET /users')).answer).toMatchObject({ isNew: true });
    await server.close();
    warn.mockRestore();
  }
});

test.each<[string, Record<string, string>, number]>([
  ['a page of this machine', { Origin: 'http://localhost:5173' }, 200],
  [
    'a phone that has loaded the game from this server',
    { Origin: 'http://192.168.1.5:8080', Host: '192.168.1.5:8080' },
    200,
  ],
  ['a page of another machine', { Origin: 'http://192.168.1.6:8080', Host: '192.168.1.5:8080' }, 403],
  ['a foreign name with the address of this server', { Origin: 'http://evil.org', Host: 'evil.org' }, 403],
  ['a page without an address', { Origin: 'null' }, 403],
  ['a form, which browsers send without a preflight request', { 'Content-Type': 'text/plain' }, 415],
])('%s', async (_, headers, status) => {
  // `fetch` does not allow the host to be set, so the request is made by hand.
  const request = httpRequest({
    port: server.port,
    method: 'POST',
    path: '/auth',
    headers: { 'Content-Type': 'application/json', ...headers },
  });
  request.end(JSON.stringify({ type: 'device', userId: 'phone' }));
  const [response] = (await once(request, 'response')) as [IncomingMessage];
  response.resume();
  expect(response.statusCode).toBe(status);
  const mayRead = response.headers['access-control-allow-origin'];
  expect(mayRead).toBe(status === 200 ? headers.Origin : undefined);
});

test('only one server can use a file, and the next one can use it when this one has ended or was killed', async () => {
  await expect(startServer({ port: 0, file })).rejects.toThrow(`with the file ${file}`);
  await restart();

  // The path of the second one is too long for a socket.
  const others = ['other.json', join('other'.repeat(30), 'other.json')].map((it) => join(folder, it));
  const source = `import('./server/claimFile.ts')
    .then(({ claimFile }) => Promise.all(${JSON.stringify(others)}.map(claimFile)))
    .then(() => { console.log('claimed'); setInterval(() => {}, 1000); })`;
  const holder = spawn(process.execPath, ['--import', 'tsx', '--eval', source]);
  await once(holder.stdout, 'data');
  for (const other of others) await expect(startServer({ port: 0, file: other })).rejects.toThrow();
  holder.kill('SIGKILL');
  await once(holder, 'exit');
  for (const other of others) {
    // Even if several begin at the same time, only one gets it.
    const claims = await Promise.all([claimFile(other), claimFile(other), claimFile(other)]);
    const releases = claims.filter((it) => it !== null);
    expect(releases).toHaveLength(1);
    await releases[0]!();
  }
});
