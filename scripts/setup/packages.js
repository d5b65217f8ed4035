import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { run } from './run.js';
import { giveUp, say } from './say.js';

const MARK = 'node_modules/.installed';

/** Checks the version of Node.js. Installs the packages of the lock file if they have changed. */
export async function ensurePackages() {
  // Some tools load modules with `require`, which Node.js 21 and the first versions of 22 cannot do either.
  if (!process.features.require_module)
    giveUp(`Node.js ${process.versions.node} is too old.`, 'Install Node.js 20.19+ or 22.12+.');

  const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(MARK) && readFileSync(MARK, 'utf8') === wanted) return;
  say('Installing packages');
  if ((await run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])) !== 0)
    giveUp(
      'The packages could not be installed.',
      'Is the npm registry within reach? What npm printed stands above.',
    );
  writeFileSync(MARK, wanted);
}
