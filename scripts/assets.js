// `npm run assets`: makes what the game loads, also on a fresh clone. Scripts that read these files run after it.
import { ensurePackages } from './setup/packages.js';
import { MAKE_ASSETS, take } from './setup/steps.js';

await ensurePackages();
await take(MAKE_ASSETS);
