import { time } from '#system/time';

/** Calls `fn` once after `ms`, on the clock that tests and simulations set. The answer calls it off. */
export function later(fn: () => void, ms: number): () => void {
  const handle = time.timeout(fn, ms);
  return () => time.cancel(handle);
}
