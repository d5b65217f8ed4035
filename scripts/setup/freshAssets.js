import path from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { runTool } from './run.js';

/** Milliseconds to wait after a change. Files that are saved together are then processed together. */
const SETTLED = 200;

const isSource = (file) => /^(scripts\/)?content\//.test(path.relative('.', file).replaceAll(path.sep, '/'));

/**
 * Makes pictures and sounds again when their sources change, and reloads the game. Only for `npm run dev`.
 * @returns {import('vite').Plugin}
 */
export function freshAssets({ make = () => runTool('tsx', ['scripts/assets/main.ts']) } = {}) {
  let changes = 0;
  let made = Promise.resolve();
  const allMade = async () => {
    for (let last; last !== made; await last) last = made;
  };
  return {
    name: 'fresh-assets',
    apply: 'serve',
    config: () => ({
      // Vite would only serve files that existed when the server was started.
      publicDir: false,
      // Windows cannot replace a folder that is being watched.
      server: { watch: { ignored: ['**/content/build/**'] } },
    }),
    configureServer({ middlewares, watcher, ws }) {
      watcher.on('all', (_event, file) => {
        if (!isSource(file)) return;
        const change = ++changes;
        made = Promise.all([made, setTimeout(SETTLED)]).then(async () => {
          if (change === changes && (await make()) === 0) ws.send({ type: 'full-reload' });
        });
      });
      middlewares.use(async (request, _response, next) => {
        const isBuilt = /^\/(assets\/|licences\.txt)/.test(request.url);
        // A page must not get some old and some new files, since it could not load them together.
        if (isBuilt || request.headers.accept?.includes('text/html')) await allMade();
        if (isBuilt) request.url = `/content/build${request.url}`;
        next();
      });
    },
  };
}
