import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { pathToFileURL } from 'node:url';
import { createServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';

const PLAYERS = '.data/players-of-a-test.json';
let server: Awaited<ReturnType<typeof createServer>>;

beforeAll(async () => {
  mkdirSync('.data', { recursive: true });
  writeFileSync(PLAYERS, '[]');
  // Requests of this test must not start a search for packages.
  const optimizeDeps = { noDiscovery: true, include: [] };
  server = await createServer({ server: { port: 0 }, optimizeDeps, logLevel: 'silent' });
  await server.listen();
});

afterAll(async () => {
  await server.close();
  rmSync(PLAYERS);
});

test.each([
  ['/', 200],
  ['/gallery.html', 200],
  ['/privacy.html', 200],
  ['/content/palette.ts', 200],
  [`/${PLAYERS}`, 403],
  [`/${PLAYERS}?raw`, 403],
  [`/@fs${pathToFileURL(PLAYERS).pathname}`, 403],
  ['/server/Players.ts', 403],
])('during development, a request for %s gets the status %i', async (path, status) => {
  // The server ends idle connections, and a busy machine would notice that too late.
  const headers = { connection: 'close' };
  expect((await fetch(new URL(path, server.resolvedUrls!.local[0]), { headers })).status).toBe(status);
});
