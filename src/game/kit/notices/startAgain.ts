import { sleep } from '#core/time/sleep';
import { http } from '#system/http';
import { system } from '#system/system';

/** Milliseconds. */
const PAUSE = 1000;

/** Reloads the page as soon as there is a network: without one, the browser would show an error page. */
export async function startAgain(): Promise<void> {
  while (!(await isOnline())) await sleep(PAUSE);
  system.reload();
}

async function isOnline(): Promise<boolean> {
  try {
    await http({ url: location.href, method: 'HEAD' });
    return true;
  } catch {
    return false;
  }
}
