import { setTimeout } from 'node:timers/promises';
import { claimFile } from '#server/claimFile';

/** Whether no other build is at work. From then on, the others wait until this program ends. */
const isAlone = async () => (await claimFile('node_modules/.cache/assets')) !== null;

/**
 * Waits until no other build writes to the same folder. This happens if tests begin while a server is making assets.
 */
export async function beAlone(): Promise<void> {
  if (await isAlone()) return;
  console.log('Another build makes assets: waiting for its end');
  while (!(await isAlone())) await setTimeout(200);
}
