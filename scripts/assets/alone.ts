import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { setTimeout } from 'node:timers/promises';

const LOCK = 'node_modules/.cache/assets.lock';

function isHeldBy(pid: number): boolean {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}

function take(): boolean {
  try {
    writeFileSync(LOCK, String(process.pid), { flag: 'wx' });
    return true;
  } catch {
    // A build that was killed could not remove its lock.
    if (existsSync(LOCK) && !isHeldBy(Number(readFileSync(LOCK, 'utf8')))) rmSync(LOCK, { force: true });
    return false;
  }
}

/**
 * Waits until no other build writes to the same folder. This happens if tests begin while a server is making assets.
 */
export async function beAlone(): Promise<void> {
  mkdirSync(path.dirname(LOCK), { recursive: true });
  for (let isWaiting = false; !take(); isWaiting = true) {
    if (!isWaiting) console.log('Another build makes assets: waiting for its end');
    await setTimeout(200);
  }
  process.once('exit', () => rmSync(LOCK, { force: true }));
}
