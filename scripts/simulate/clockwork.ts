import { time } from '#system/time';

/** Finishes all work that does not wait for the clock. */
export async function rest(): Promise<void> {
  for (let step = 0; step < 50; step++) await Promise.resolve();
}

/** Does the same, and returns whether the promise has settled. */
export async function isSettled(promise: Promise<unknown>): Promise<boolean> {
  let isDone = false;
  const end = () => void (isDone = true);
  promise.then(end, end);
  await rest();
  return isDone;
}

/** Also finishes work that waits for timers without a delay, and everything that follows from it. */
export async function restLong(): Promise<void> {
  for (let step = 0; step < 10; step++) {
    time.setNow(time.now());
    await rest();
  }
}
