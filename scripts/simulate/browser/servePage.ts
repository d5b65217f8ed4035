import { readdirSync, readFileSync } from 'node:fs';
import { text } from 'node:stream/consumers';
import { createServer, type Plugin } from 'vite';
import { startServer } from '#server/startServer';
import { backendProxy } from '../../backendProxy';
import type { Progress } from '../progress';

export interface Report {
  about: 'found' | 'played';
  progress: Progress;
}

/** The page cannot read files, so the content is included in its code. */
const inlineContent: Plugin = {
  name: 'inline-content',
  transform(_, id) {
    if (!id.endsWith('/testing/readContent.ts')) return;
    const files = ['merge', 'tasks'].flatMap((folder) =>
      readdirSync(`content/${folder}`, { recursive: true, encoding: 'utf8' })
        .filter((name) => name.endsWith('.json'))
        .map((name) => `${folder}/${name}`),
    );
    const texts = files.map(
      (name) =>
        `${JSON.stringify(name.slice(0, -'.json'.length))}: ${readFileSync(`content/${name}`, 'utf8')}`,
    );
    return `const files = {${texts.join()}}; export const readContent = (path) => files[path] ?? null;`;
  },
};

const hearReports = (onReport: (report: Report) => void): Plugin => ({
  name: 'hear-reports',
  configureServer({ middlewares }) {
    middlewares.use('/tell', (request, response) => {
      void text(request).then((body) => {
        const { about, progress } = JSON.parse(body) as {
          about: Report['about'];
          progress: [string, string][];
        };
        onReport({ about, progress: new Map(progress) });
        response.end();
      });
    });
  },
});

/** Serves the page that plays, with its own backend. `onReport` gets the reports of the page. */
export async function servePage(onReport: (report: Report) => void) {
  const backend = await startServer({ port: 0 });
  const server = await createServer({
    configFile: false,
    logLevel: 'error',
    plugins: [inlineContent, hearReports(onReport)],
    server: {
      hmr: false,
      proxy: backendProxy(backend.port),
    },
  });
  await server.listen();
  return {
    address: `${server.resolvedUrls!.local[0]}scripts/simulate/browser/index.html`,
    async close() {
      await server.close();
      await backend.close();
    },
  };
}
