import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Fetch } from '#core/http/Fetch';
import { memoryStore } from '#system/storage';
import { WAIT } from '#system/testing/wait';
import { time } from '#system/time';
import { createProgram } from '../testing/createProgram';

let server: Server;
let status: number;
let type: string;
/** The requests to the backend, with their times. */
let asked: [path: string, at: number][];
let answered = 0;

beforeEach(async () => {
  [status, type, asked, answered] = [200, 'application/json', [], 0];
  server = createServer(({ url = '' }, response) => {
    asked.push([url, time.now()]);
    response.writeHead(status, { 'Content-Type': type }).end(JSON.stringify([url]));
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  time.setNow(0);
});

afterEach(async () => {
  time.setNow(null);
  server.closeAllConnections();
  await new Promise((closed) => server.close(closed));
});

function createGateway(run: (action: string) => Promise<unknown>) {
  const { port } = server.address() as AddressInfo;
  return createProgram({
    backendUrl: `http://127.0.0.1:${port}`,
    store: memoryStore(),
    run,
    fetch: (...request) => Fetch(...request).finally(() => answered++),
  }).create('ServiceGateway');
}

/** Sets the clock, and waits until the gateway has received so many answers in all. */
async function advance(now: number, answers: number): Promise<void> {
  time.setNow(now);
  await vi.waitFor(() => expect(answered).toBe(answers), WAIT);
  await new Promise(setImmediate);
}

test.each([
  [503, 'application/json', 'ShowNetworkErrorWindow'],
  [401, 'application/json', 'ShowSessionExpiredWindow'],
  // The sign-in page of a hotel's network.
  [200, 'text/html', 'ShowNetworkErrorWindow'],
])('an answer of %i in %s is asked for three times, then the player is told', async (...answer) => {
  const [, , window] = answer;
  const [run, done] = [vi.fn(() => Promise.resolve()), vi.fn()];
  const gateway = createGateway(run);
  [status, type] = answer;
  void gateway.get('/first').then(done);
  await advance(0, 1);
  await advance(999, 1);
  await advance(1000, 2);
  await advance(2999, 2);
  expect(run).not.toHaveBeenCalled();
  await advance(3000, 3);
  expect(run.mock.calls).toEqual([[window, { gateway }]]);
  void gateway.get('/second').then(done);
  await advance(60_000, 3);
  expect(asked).toEqual([0, 1000, 3000].map((at) => ['/first', at]));
  expect(done).not.toHaveBeenCalled();

  [status, type] = [200, 'application/json'];
  const resumed = gateway.process();
  void gateway.process();
  await advance(60_000, 5);
  time.setNow(60_000);
  await resumed;
  expect(done.mock.calls).toEqual([[['/first']], [['/second']]]);
  expect(asked.slice(3).map(([path]) => path)).toEqual(['/first', '/second']);
});

test('a refusal that is an answer goes to who asked, and the next request is sent', async () => {
  const run = vi.fn(() => Promise.resolve());
  const gateway = createGateway(run);
  status = 422;
  const refused = expect(gateway.submit('/purchase/store', {})).rejects.toMatchObject({ code: 422 });
  await advance(0, 1);
  await refused;
  status = 200;
  const next = gateway.get('/next');
  await advance(1, 2);
  expect(await next).toEqual(['/next']);
  expect(run).not.toHaveBeenCalled();
});

test('a request that waits behind the sign-in has the token of its answer', async () => {
  const gateway = createGateway(() => Promise.resolve());
  void gateway.get('/auth').then(() => gateway.handshake({ token: 'secret' }));
  void gateway.get('/next');
  await advance(0, 2);
  expect(asked.map(([path]) => path)).toEqual(['/auth', '/next?token=secret']);
});
