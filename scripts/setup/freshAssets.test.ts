import path from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { createServer } from 'vite';
import { expect, test } from 'vitest';
import { freshAssets } from './freshAssets.js';

test('a page that is opened while pictures are being made waits for the last change', async () => {
  const events: string[] = [];
  const server = await createServer({
    configFile: false,
    plugins: [
      freshAssets({
        make: async () => {
          events.push('begin');
          await setTimeout(300);
          events.push('end');
          return 0;
        },
      }),
    ],
    server: { port: 0, fs: { allow: ['content'] } },
    optimizeDeps: { noDiscovery: true, include: [] },
    logLevel: 'silent',
  });
  try {
    await server.listen();
    const load = async () => {
      const manifest = await fetch(new URL('/assets/manifest.json', server.resolvedUrls!.local[0]));
      expect(await manifest.json()).toHaveProperty('merge');
      events.push('loaded');
    };
    const change = () => server.watcher.emit('all', 'change', path.resolve('content/palette.ts'));

    await load();
    change();
    change();
    const loaded = load();
    while (!events.includes('begin')) await setTimeout(10);
    change();
    await loaded;
    expect(events).toEqual(['loaded', 'begin', 'end', 'begin', 'end', 'loaded']);
  } finally {
    await server.close();
  }
});
