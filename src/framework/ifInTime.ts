import { sleep } from '#core/time/sleep';
import { inBackground } from './inBackground';

/** Milliseconds. */
const PATIENCE = 3000;

/**
 * For what the game can go on without, such as a question to the store: `null` after a failure, which is logged, and after
 * three seconds without an answer. The work then ends in the background.
 *
 *     ({ PaymentService }) => ifInTime(PaymentService.init()),
 */
export async function ifInTime<Answer>(work: Promise<Answer>): Promise<Answer | null> {
  let answer: Answer | null = null;
  const done = work.then((result) => void (answer = result));
  inBackground(done);
  await Promise.race([done.catch(() => {}), sleep(PATIENCE)]);
  return answer;
}
