// `npm run bench`: measures speed and prints one table. Arguments go to the runner: `npm run bench -- src/core`.
import { ensureChromium } from './setup/chromium.js';
import { ensurePackages } from './setup/packages.js';
import { BUILD_GAME, MAKE_ASSETS, take } from './setup/steps.js';

await ensurePackages();
await ensureChromium();
await take(MAKE_ASSETS, BUILD_GAME, [
  'Measuring',
  'vitest',
  ['run', '--mode', 'bench', ...process.argv.slice(2)],
]);
