// `npm run simulate -- --seeds 1-200`: plays with kills, a dead network and wrong clocks, and looks for losses.
import { ensurePackages } from './setup/packages.js';
import { runTool } from './setup/run.js';

await ensurePackages();
process.exitCode = await runTool('tsx', ['scripts/simulate/main.ts', ...process.argv.slice(2)]);
