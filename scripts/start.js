// `npm start` builds the game and serves it; `npm run dev` serves the sources and reloads on change.
import { ensurePackages } from './setup/packages.js';
import { run } from './setup/run.js';
import { BUILD_GAME, MAKE_ASSETS, take } from './setup/steps.js';

const mode = process.argv.slice(2);

await ensurePackages();
await take(MAKE_ASSETS);
if (!mode.includes('--dev')) await take(BUILD_GAME);
// The server runs directly in Node.js, so that Ctrl+C reaches it and it can save its data.
process.exitCode = await run(process.execPath, ['--import', 'tsx', 'scripts/serve.ts', ...mode]);
