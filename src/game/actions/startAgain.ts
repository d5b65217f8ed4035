import { later } from '#core/time/later';
import { http } from '#system/http';
import { system } from '#system/system';

/** Milliseconds. */
const PAUSE = 1000;

/** Starts the program anew as soon as there is a network. Without one, a browser would show a page of its own. */
export async function startAgain(): Promise<void> {
  while (!(await isOnline())) await new Promise<void>((resolve) => later(resolve, PAUSE));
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
