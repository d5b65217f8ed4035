import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { inspect } from 'node:util';
import { afterEach, expect, test, vi } from 'vitest';
import { http, HttpFailure } from './http';

let server: Server | undefined;

async function serve(listener: RequestListener): Promise<string> {
  server = createServer(listener);
  await new Promise<void>((listening) => server?.listen(0, '127.0.0.1', listening));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

afterEach(() => {
  server?.closeAllConnections();
  server?.close();
  vi.restoreAllMocks();
});

test('an exchange that fails says how and keeps the address to itself', async () => {
  const base = await serve((request, response) => {
    if (request.url?.startsWith('/stalls')) response.write('The beginning of an answer that never ends');
    if (request.url?.startsWith('/breaks')) response.destroy();
  });
  const logs = (['log', 'warn', 'error'] as const).map((level) => vi.spyOn(console, level));
  const enough = 10_000;
  for (const [address, type, timeout] of [
    [`${base}/silent`, 'timeout', 100],
    [`${base}/stalls`, 'timeout', 100],
    [`${base}/breaks`, 'error', enough],
    ['http://not an address', 'error', enough],
  ] as const) {
    const failure: unknown = await http({ url: `${address}?token=secret`, timeout }).catch(
      (reason: unknown) => reason,
    );
    expect(failure, address).toBeInstanceOf(HttpFailure);
    expect(failure).toMatchObject({ type });
    expect(inspect(failure, { depth: null, showHidden: true })).not.toMatch('secret');
  }
  for (const log of logs) expect(log).not.toHaveBeenCalled();
});

test('any status resolves, with repeated headers joined and the address sent as written', async () => {
  const base = await serve((request, response) => {
    response.writeHead(503, 'Resting', { 'X-Pair': ['a', 'b'] });
    response.write(`${request.method} ${request.url} `);
    request.pipe(response);
  });
  const response = await http({
    method: 'PUT',
    url: `${base}/meta?modules[]=tasks&modules[]=map`,
    body: 'ёж',
  });
  expect(response).toMatchObject({
    status: 503,
    statusText: 'Resting',
    text: 'PUT /meta?modules[]=tasks&modules[]=map ёж',
  });
  expect(response.headers).toContainEqual(['x-pair', 'a, b']);
  expect(new TextDecoder().decode(response.bytes)).toBe(response.text);
});
