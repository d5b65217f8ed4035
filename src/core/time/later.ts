import { time } from '#system/time';

/** Calls `fn` once after `ms`, on the clock that tests and simulations set. Returns a function that cancels the call. */
export function later(fn: () => void, ms: number): () => void {
  const handle = time.timeout(fn, ms);
  return () => time.cancel(handle);
}
