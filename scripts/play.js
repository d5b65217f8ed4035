// `npm run play -- --seed 7 --days 14`: scripted players play the board for some weeks, in seconds.
import { ensurePackages } from './setup/packages.js';
import { runTool } from './setup/run.js';

await ensurePackages();
process.exitCode = await runTool('tsx', ['scripts/play/main.ts', ...process.argv.slice(2)]);
