import { settle } from '#system/testing/settle';
import { engine } from '../engine';
import { frames } from '../frames';

/** In seconds. */
const FRAME = 0.05;
/**
 * A quarter of an hour in the game. As files load meanwhile, it takes a minute at least, and longer where much else runs:
 * a test never waits for the clock.
 */
const LONGEST = 15 * 60;

/**
 * Runs a frame, but draws nothing: without a graphics card, drawing takes nine tenths of the time. From then on, the game
 * has no frames of its own.
 */
async function runFrame(): Promise<void> {
  engine.manual = true;
  frames.act(FRAME);
  await settle();
  frames.place();
}

/** Lets the game go on for some seconds. */
export async function passTime(seconds: number): Promise<void> {
  for (let frame = 0; frame < Math.round(seconds / FRAME); frame++) await runFrame();
}

/** Lets the game go on until it has come to something, which is returned. */
export async function playUntil<T>(find: () => T): Promise<NonNullable<T>> {
  for (let time = 0; time < LONGEST; time += FRAME) {
    const found = find();
    if (found) return found;
    await runFrame();
  }
  throw new Error(`The game never came to this: ${String(find)}`);
}

/** Lets the game go on until a promise has settled, and returns what it brings. */
export async function during<T>(promise: Promise<T>): Promise<T> {
  let isOver = false;
  const end = () => void (isOver = true);
  promise.then(end, end);
  await playUntil(() => isOver);
  return promise;
}
