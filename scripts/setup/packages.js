import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { run } from './run.js';
import { giveUp, say } from './say.js';

const OLDEST_NODE = [20, 19];
const MARK = 'node_modules/.installed';

/** Checks the version of Node.js. Installs the packages of the lock file if they have changed. */
export async function ensurePackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < OLDEST_NODE[0] || (major === OLDEST_NODE[0] && minor < OLDEST_NODE[1]))
    giveUp(
      `Node.js ${process.versions.node} is too old.`,
      `Install Node.js ${OLDEST_NODE.join('.')} or newer.`,
    );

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
