// `npm test`: everything that must hold before a change lands. Arguments go to the test runner.
import { ensureChromium } from './setup/chromium.js';
import { ensurePackages } from './setup/packages.js';
import { runTool } from './setup/run.js';
import { giveUp, say } from './setup/say.js';

await ensurePackages();
await ensureChromium();

const CHECKS = [
  ['Making pictures and sounds', 'tsx', ['scripts/assets/main.ts']],
  ['Checking types', 'tsc', ['--noEmit']],
  ['Linting', 'eslint', ['.', '--max-warnings', '0']],
  ['Checking the format', 'prettier', ['--check', '--log-level=warn', '.']],
  ['Running the tests', 'vitest', ['run', ...process.argv.slice(2)]],
];

for (const [what, tool, args] of CHECKS) {
  say(what);
  if ((await runTool(tool, args)) !== 0) giveUp(`${what}: something is wrong, see above.`);
}
say('All is well');
