// `npm run bench`: measures speed and prints one table. Arguments go to the runner: `npm run bench -- src/core`.
import { ensureChromium } from './setup/chromium.js';
import { ensurePackages } from './setup/packages.js';
import { runTool } from './setup/run.js';
import { giveUp, say } from './setup/say.js';

await ensurePackages();
await ensureChromium();

const STEPS = [
  ['Making pictures and sounds', 'tsx', ['scripts/assets/main.ts']],
  ['Building the game', 'vite', ['build', '--logLevel', 'warn']],
  ['Measuring', 'vitest', ['run', '--mode', 'bench', ...process.argv.slice(2)]],
];

for (const [what, tool, args] of STEPS) {
  say(what);
  if ((await runTool(tool, args)) !== 0) giveUp(`${what}: something is wrong, see above.`);
}
