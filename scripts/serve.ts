import { type CommonServerOptions, createServer, preview } from 'vite';
import { type RunningServer, startServer } from '#server/startServer';
import { backendProxy } from './backendProxy';
import { giveUp, say } from './setup/say.js';

const USUAL_PORT = 8080;
const PORT = Number(process.env['PORT'] ?? USUAL_PORT);
/**
 * The network address of the server. Without it, only this machine can open the game. With `0.0.0.0`, the whole network
 * can.
 */
const HOST = process.env['HOST'];
/** Each port has its own players, since browsers also keep separate data for each port. */
const DATA = process.env['DATA_FILE'] ?? `.data/players${PORT === USUAL_PORT ? '' : `-${PORT}`}.json`;

async function startBackend(): Promise<RunningServer> {
  try {
    return await startServer({ port: 0, file: DATA });
  } catch (error) {
    return giveUp((error as Error).message, `Name a port for this one: PORT=${PORT + 1} npm start`);
  }
}

const backend = await startBackend();

const server: CommonServerOptions = {
  port: PORT,
  strictPort: true,
  ...(HOST ? { host: HOST } : {}),
  proxy: backendProxy(backend.port),
};

async function serveGame() {
  if (!process.argv.includes('--dev')) return preview({ preview: server });
  return (await createServer({ server })).listen();
}

try {
  const { resolvedUrls } = await serveGame();
  const { local = [], network = [] } = resolvedUrls ?? {};
  const [address] = [...local, ...network];
  say(`The game is at ${address}`);
  say(`Its pieces are shown at ${address}gallery`);
  for (const other of network) say(`On a phone in the same network: ${other}`);
} catch (error) {
  await backend.close();
  giveUp(
    `The game cannot be served at port ${PORT}: ${(error as Error).message}`,
    `Name a free one: PORT=${PORT + 1} npm start`,
  );
}
say(`Players are kept in ${DATA}; a private window begins anew. Ctrl+C stops.`);

for (const signal of ['SIGINT', 'SIGTERM'] as const)
  process.once(signal, () => {
    void backend.close().finally(() => process.exit(0));
  });
