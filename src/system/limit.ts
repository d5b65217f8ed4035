import { type Handle, time } from './time';

/** The most milliseconds of a standstill that count. */
const MOMENT = 500;

/**
 * Calls `fn` after some milliseconds of patience with something that should come, such as a file. While the page stands
 * still or the phone sleeps, the page cannot take it, so that this time hardly counts. Returns a function that cancels the
 * call.
 */
export function limit(fn: () => void, ms: number): () => void {
  let handle: Handle;
  const wait = (rest: number) => {
    const next = rest > MOMENT ? () => wait(rest - MOMENT) : fn;
    handle = time.timeout(next, Math.min(rest, MOMENT));
  };
  wait(ms);
  return () => time.cancel(handle);
}

/** Settles like `answer`, but rejects with the message if this takes longer than some milliseconds. */
export function withinLimit<T>(answer: Promise<T>, ms: number, message = 'Not in time'): Promise<T> {
  return new Promise((resolve, reject) => {
    const cancel = limit(() => reject(new Error(message)), ms);
    answer.then(resolve, reject).finally(cancel);
  });
}
