import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { Broken } from '../Broken';
import { History } from '../History';
import { Browser } from './Browser';
import { type Report, servePage } from './servePage';

/**
 * The longest time of play that can be lost: a change waits for a second, and the browser needs a moment to write it.
 */
const LONGEST_LOSS = 1.5;
const LONGEST_START = 60_000;

/** Kills a real browser repeatedly during the game, and checks which progress the next one finds. */
export async function killBrowser(kills: number): Promise<void> {
  const history = new History();
  const profile = mkdtempSync(join(tmpdir(), 'simulate-'));
  const now = () => Date.now() / 1000;
  let report: (report: Report) => void = () => {};
  const page = await servePage((told) => report(told));
  try {
    let killedAt = now();
    for (let kill = 0; kill <= kills; kill++) {
      let inputs = 0;
      const started = new Promise<Report['progress']>((resolve) => {
        report = ({ about, progress }) => {
          if (about === 'found') return resolve(progress);
          inputs++;
          history.note(progress, now());
        };
      });
      const browser = new Browser(profile, page.address);
      try {
        const found = await Promise.race([started, pause(LONGEST_START, null, { ref: false })]);
        if (!found) throw new Broken('starts', 'The page does not get to its start');
        if (kill === 0) history.note(found, now());
        else say(kill, found, history.check(found, killedAt));
        if (kill < kills) await pause(2000 + 4000 * Math.random());
        killedAt = now();
      } finally {
        await browser.kill();
      }
      if (kill < kills) console.log(`Kill ${kill + 1}, after ${inputs} inputs`);
    }
  } finally {
    await page.close();
    rmSync(profile, { recursive: true, force: true });
  }
}

function say(kill: number, found: Report['progress'], lost: number): void {
  const items = [...found.keys()].filter((key) => key.startsWith('item ')).length;
  const coins = found.get('resources coin');
  console.log(
    `  ${items} items, ${coins} coins and the orders are of one moment; ${lost.toFixed(2)} s are lost`,
  );
  if (lost > LONGEST_LOSS) throw new Broken('stored in time', `Kill ${kill} has cost ${lost} s`);
}
