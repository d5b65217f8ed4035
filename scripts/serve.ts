import { createServer, preview, type CommonServerOptions } from 'vite';
import { startServer } from '#server/startServer';
import { giveUp, say } from './setup/say.js';

const PORT = Number(process.env['PORT'] ?? 8080);
const DATA = process.env['DATA_FILE'] ?? '.data/players.json';

const backend = await startServer({ port: 0, file: DATA });

// One address for game and backend: the browser needs no leave to talk across.
const server: CommonServerOptions = {
  port: PORT,
  strictPort: true,
  proxy: {
    '/backend': {
      target: `http://127.0.0.1:${backend.port}`,
      rewrite: (path) => path.replace(/^\/backend/, ''),
    },
  },
};

async function serveGame(): Promise<void> {
  if (process.argv.includes('--dev')) await (await createServer({ server })).listen();
  else await preview({ preview: server });
}

try {
  await serveGame();
} catch (error) {
  await backend.close();
  giveUp(
    `The game cannot be served at port ${PORT}: ${(error as Error).message}`,
    'Name a free one: PORT=8081 npm start',
  );
}
say(`The game is at http://localhost:${PORT}`);
say(`Its pieces are shown at http://localhost:${PORT}/gallery`);
say(`Players are kept in ${DATA}; delete it to begin anew. Ctrl+C stops.`);

for (const signal of ['SIGINT', 'SIGTERM'] as const)
  process.once(signal, () => {
    void backend.close().finally(() => process.exit(0));
  });
