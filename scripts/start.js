// `npm start` builds the game and serves it; `npm run dev` serves the sources and reloads on change.
import { ensurePackages } from './setup/packages.js';
import { run, runTool } from './setup/run.js';
import { giveUp, say } from './setup/say.js';

const dev = process.argv.includes('--dev');

await ensurePackages();
say('Making pictures and sounds');
if ((await runTool('tsx', ['scripts/assets/main.ts'])) !== 0)
  giveUp('The pictures and sounds could not be made.');
if (!dev) {
  say('Building the game');
  if ((await runTool('vite', ['build', '--logLevel', 'warn'])) !== 0) giveUp('The game could not be built.');
}
// Straight through Node.js: an interrupt then reaches the servers, which write what is pending.
process.exitCode = await run(process.execPath, [
  '--import',
  'tsx',
  'scripts/serve.ts',
  ...(dev ? ['--dev'] : []),
]);
