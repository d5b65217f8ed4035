import { withinLimit } from '#system/limit';
import { inBackground } from './inBackground';

/** Milliseconds to wait for the result. */
const PATIENCE = 3000;

/**
 * Waits for work whose result is not necessary, such as a request to the store. Returns `null` after a failure, which
 * is logged, or after three seconds. The work then continues in the background.
 *
 *     ({ PaymentService }) => ifInTime(PaymentService.init()),
 */
export function ifInTime<Answer>(work: Promise<Answer>): Promise<Answer | null> {
  inBackground(work);
  return withinLimit(work, PATIENCE).catch(() => null);
}
