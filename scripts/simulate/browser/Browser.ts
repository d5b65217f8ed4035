import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { findChromium } from '../../setup/chromium.js';

const FLAGS = [
  '--headless=new',
  '--no-sandbox',
  '--no-first-run',
  '--disable-gpu',
  '--disable-dev-shm-usage',
];

/** A Chromium with its own profile, which remains after the browser has ended. */
export class Browser {
  readonly #process: ChildProcess;

  constructor(profile: string, address: string) {
    const file = findChromium();
    if (!file) throw new Error('No Chromium was found: name yours in CHROMIUM_PATH');
    // The browser has its own process group, so that a kill ends all of its processes, and no others.
    this.#process = spawn(file, [...FLAGS, `--user-data-dir=${profile}`, address], {
      detached: true,
      stdio: 'ignore',
    });
  }

  async kill(): Promise<void> {
    const ended = once(this.#process, 'exit');
    process.kill(-this.#process.pid!, 'SIGKILL');
    await ended;
  }
}
