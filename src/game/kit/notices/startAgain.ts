import { colour } from '#content/palette';
import { sleep } from '#core/time/sleep';
import { ScreenCover } from '#engine/drawing/ScreenCover';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import { scenes } from '#engine/scenes/scenes';
import { has, picture, tree } from '#engine/scenes/tree';
import { http } from '#system/http';
import { system } from '#system/system';
import { covering } from '../pieces/layouts';
import { turningSpinner } from '../pieces/spinner.prefab';

/** Milliseconds between two checks of the network. */
const PAUSE = 1000;

/**
 * Reloads the page as soon as there is a network, since the browser would show an error page without one. Until then,
 * the player sees that the game is waiting.
 */
export async function startAgain(): Promise<void> {
  const night = picture('resources/common/white', { color: colour('dusk'), opacity: 128 }, covering);
  scenes.keep(tree('waiting', {}, has(ScreenCover), has(TouchBlocker), night, turningSpinner()));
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
