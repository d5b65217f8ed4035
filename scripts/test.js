// `npm test`: all checks that must pass before a change is merged. Arguments go to the test runner.
import { ensureChromium } from './setup/chromium.js';
import { ensurePackages } from './setup/packages.js';
import { say } from './setup/say.js';
import { MAKE_ASSETS, take, takeTogether } from './setup/steps.js';

await ensurePackages();
await ensureChromium();
await take(MAKE_ASSETS);
await takeTogether(
  ['Checking types', 'tsc', ['--noEmit']],
  ['Linting', 'eslint', ['.', '--max-warnings', '0']],
  ['Looking for what nobody uses', 'knip', ['--production', '--include=exports']],
  ['Checking the format', 'prettier', ['--check', '--log-level=warn', '.']],
);
await take(['Running the tests', 'vitest', ['run', ...process.argv.slice(2)]]);
say('All is well');
