import { time } from '#system/time';

/** Lets everything happen that does not wait for the clock. */
export async function rest(): Promise<void> {
  for (let step = 0; step < 50; step++) await Promise.resolve();
}

/** The same, and returns whether the promise has settled by then. */
export async function isSettled(promise: Promise<unknown>): Promise<boolean> {
  let isDone = false;
  const end = () => void (isDone = true);
  promise.then(end, end);
  await rest();
  return isDone;
}

/** Also what waits for the next turn, and for what comes of it. */
export async function restLong(): Promise<void> {
  for (let step = 0; step < 10; step++) {
    time.setNow(time.now());
    await rest();
  }
}
