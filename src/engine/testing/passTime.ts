import { settle } from '#system/testing/settle';
import { engine } from '../engine';
import { frames } from '../frames';

/** In seconds. */
const FRAME = 0.05;
/** The most seconds of game time. They take a minute or more of real time, which is long enough to load files. */
const LONGEST = 15 * 60;

/**
 * Runs a frame without drawing it: without a graphics card, drawing takes nine tenths of the time. Afterwards, the
 * engine runs no frames by itself.
 */
async function runFrame(): Promise<void> {
  engine.manual = true;
  frames.act(FRAME);
  await settle();
  frames.place();
}

/** Runs the game for some seconds. */
export async function passTime(seconds: number): Promise<void> {
  for (let frame = 0; frame < Math.round(seconds / FRAME); frame++) await runFrame();
}

/** Runs the game until `find` returns something, and returns that. */
export async function playUntil<T>(find: () => T): Promise<NonNullable<T>> {
  for (let time = 0; time < LONGEST; time += FRAME) {
    const found = find();
    if (found) return found;
    await runFrame();
  }
  throw new Error(`The game never came to this: ${String(find)}`);
}

/** Runs the game until a promise has settled, and returns its result. */
export async function during<T>(promise: Promise<T>): Promise<T> {
  let isOver = false;
  const end = () => void (isOver = true);
  promise.then(end, end);
  await playUntil(() => isOver);
  return promise;
}
