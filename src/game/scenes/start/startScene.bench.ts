import { preview } from 'vite';
import { afterAll, beforeAll } from 'vitest';
import { figure } from '#system/testing/figures';
import { type FirstPicture, firstPicture } from '../../../../scripts/bench/firstPicture';

let server: Awaited<ReturnType<typeof preview>>;
let found: FirstPicture;

beforeAll(async () => {
  server = await preview({ preview: { port: 0 }, logLevel: 'error' });
  found = await firstPicture(server.resolvedUrls!.local[0]!);
});
afterAll(() => server.close());

figure('First picture of the game: transferred', { unit: 'kB', aim: 1000 }, () => found.kilobytes);
figure('First picture of the game: time', { unit: 'ms' }, () => found.milliseconds);
