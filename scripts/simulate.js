// `npm run simulate -- --seeds 1-200`: plays with crashes, a bad network and wrong clocks, and looks for lost progress.
import { ensurePackages } from './setup/packages.js';
import { runTool } from './setup/run.js';

await ensurePackages();
process.exitCode = await runTool('tsx', ['scripts/simulate/main.ts', ...process.argv.slice(2)]);
