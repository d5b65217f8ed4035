import path from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { runTool } from './run.js';

/** Files that are saved together are made together. */
const SETTLED = 200;

const isSource = (file) =>
  /^(scripts\/content\/|content\/(?!build\/))/.test(path.relative('.', file).replaceAll(path.sep, '/'));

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
    // The server would only find files that existed when it was started.
    config: () => ({ publicDir: false }),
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
        // A page that began with the old files and went on with new ones would stay half loaded.
        if (isBuilt || request.headers.accept?.includes('text/html')) await allMade();
        if (isBuilt) request.url = `/content/build${request.url}`;
        next();
      });
    },
  };
}
