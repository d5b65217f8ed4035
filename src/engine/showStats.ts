import { system } from '#system/system';
import { frames } from './frames';

/** Milliseconds between two updates of the text. */
const PERIOD = 500;

/** Shows the frame rate in a corner of the page while `system.stats` is set; for developers. */
export function showStats(host: HTMLElement): void {
  const corner = document.createElement('output');
  corner.style.cssText =
    'position: fixed; left: 0; bottom: 0; padding: 2px 6px; font: 12px monospace; color: #fff; background: #000a; pointer-events: none';
  corner.hidden = true;
  host.append(corner);

  let [start, last, count, longest] = [0, 0, 0, 0];
  frames.on('start', () => {
    corner.hidden = !system.stats;
    if (!system.stats) return;
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
    count++;
    if (now - start < PERIOD) return;
    const perSecond = (count / (now - start)) * 1000;
    corner.value = `${perSecond.toFixed()} frames a second, longest ${longest.toFixed()} ms`;
    [start, count, longest] = [now, 0, 0];
  });
}
