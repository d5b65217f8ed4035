import { createHash } from 'node:crypto';
import { Broken } from './Broken';
import { compare, type Progress, withoutCharges } from './progress';

/** The largest number of seconds before a change is saved. */
const LONGEST_WAIT = 1;

interface Moment {
  readonly mark: string;
  readonly markWithoutCharges: string;
  /** The time of play in seconds. */
  readonly since: number;
}

/**
 * The progress of the player at every moment. After a restart, the game must continue from one of the latest moments.
 */
export class History {
  readonly #moments: Moment[] = [];
  #last: Progress = new Map();
  /** The index of the moment at which the goods of each payment arrived. */
  readonly #deliveries = new Map<string, number>();
  /** A restart must not go back beyond this moment, since the store no longer knows the payments before it. */
  #firstAllowed = 0;

  note(progress: Progress, now: number): void {
    const mark = markOf(progress);
    if (mark !== this.#moments.at(-1)?.mark)
      this.#moments.push({ mark, markWithoutCharges: markOf(withoutCharges(progress)), since: now });
    this.#last = progress;
  }

  /** Called when the goods of a payment have arrived. */
  noteDelivery(payment: string): void {
    this.#deliveries.set(payment, this.#moments.length - 1);
  }

  /** Called when the store has deleted a payment. */
  noteConsumption(payment: string): void {
    this.#firstAllowed = Math.max(this.#firstAllowed, this.#deliveries.get(payment) ?? Infinity);
  }

  /** Called when the player continues with an older copy, because the latest device had no network to save its own. */
  forgetPayments(): void {
    this.#firstAllowed = 0;
  }

  /**
   * Throws an error if the player never had the progress that a restart has found. Returns the seconds of play that are
   * lost.
   */
  check(found: Progress, now: number): number {
    const mark = markOf(found);
    const index = this.#moments.findLastIndex((moment) => moment.mark === mark);
    if (index < 0) {
      const losses = compare(this.#last, found);
      throw new Broken(
        'of one moment',
        `${losses.length} parts differ from the last one. ${losses.slice(0, 6).join('; ')}`,
      );
    }
    if (index < this.#firstAllowed) throw new Broken('paid for', 'The goods of a payment are gone');
    const { markWithoutCharges } = this.#moments[index]!;
    const next = this.#moments.find(
      (moment, place) => place > index && moment.markWithoutCharges !== markWithoutCharges,
    );
    return next ? now - next.since : 0;
  }

  /** Does the same for a device without problems, on which the game was killed. */
  checkRecent(found: Progress, now: number): void {
    const lost = this.check(found, now);
    if (lost > LONGEST_WAIT) throw new Broken('stored in time', `${lost} s of play are lost`);
  }

  checkLast(found: Progress): void {
    const losses = compare(this.#last, found);
    if (losses.length > 0) throw new Broken('as it was left', losses.slice(0, 6).join('; '));
  }
}

const markOf = (progress: Progress) =>
  createHash('sha1')
    .update(JSON.stringify([...progress]))
    .digest('base64');
