import path from 'node:path';
import { runTool } from './run.js';

const SETTLED = 200;

/**
 * Makes pictures and sounds again when their sources change, and reloads the game. Only for `npm run dev`.
 * @returns {import('vite').Plugin}
 */
export function freshAssets() {
  const isSource = (file) => /^content\/(?!build\/)/.test(path.relative('.', file).replaceAll(path.sep, '/'));
  return {
    name: 'fresh-assets',
    apply: 'serve',
    configureServer(server) {
      const remake = async () => {
        // The server only finds files that existed when it was started.
        if ((await runTool('tsx', ['scripts/assets/main.ts'])) === 0) await server.restart();
      };
      let pending;
      server.watcher.on('all', (_event, file) => {
        if (!isSource(file)) return;
        clearTimeout(pending);
        pending = setTimeout(() => void remake(), SETTLED);
      });
    },
  };
}
