import { existsSync } from 'node:fs';
import path from 'node:path';
import { run, runTool } from './run.js';
import { giveUp, say } from './say.js';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/**
 * The path of a Chromium: that in the variable CHROMIUM_PATH, or else the first one on PATH.
 * @returns {string | undefined}
 */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  return folders
    .flatMap((folder) => NAMES.map((name) => path.join(folder, name)))
    .find((file) => existsSync(file));
}

/** Returns whether the test tool has downloaded a browser. */
async function hasOwnBrowser() {
  const { chromium } = await import('playwright-core');
  return existsSync(chromium.executablePath());
}

/** Installs a browser for the tests if there is none, either with the system's packages or by a download. */
export async function ensureChromium() {
  const found = findChromium();
  if (found) {
    if (!existsSync(found)) giveUp(`CHROMIUM_PATH names ${found}, which does not exist.`);
    return;
  }
  if (await hasOwnBrowser()) return;
  say('Installing Chromium for the tests');
  const mayInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (mayInstall) {
    const quiet = {
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      stdio: ['ignore', 'ignore', 'inherit'],
    };
    await run('apt-get', ['update', '-qq'], quiet);
    await run('apt-get', ['install', '-y', '-qq', 'chromium'], quiet);
    if (findChromium()) return;
  }
  await runTool('playwright-core', ['install', 'chromium']);
  if (!(await hasOwnBrowser()))
    giveUp(
      'No Chromium was found and none could be installed.',
      'Install one, or name yours in CHROMIUM_PATH.',
    );
}
