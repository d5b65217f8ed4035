import { createHash } from 'node:crypto';
import { Broken } from './Broken';
import { compare, type Progress, withoutCharges } from './progress';

/** Seconds that a change may wait to be stored. */
const LONGEST_WAIT = 1;

interface Moment {
  readonly mark: string;
  readonly markWithoutCharges: string;
  /** In seconds of play. */
  readonly since: number;
}

/** What the player has had, moment by moment: a restart must lead back to one of them, and not far. */
export class History {
  readonly #moments: Moment[] = [];
  #last: Progress = new Map();
  /** The moment at which the goods of each payment came. */
  readonly #deliveries = new Map<string, number>();
  /** No restart may lead further back: what was paid for by then cannot be asked of the store again. */
  #firstAllowed = 0;

  note(progress: Progress, now: number): void {
    const mark = markOf(progress);
    if (mark !== this.#moments.at(-1)?.mark)
      this.#moments.push({ mark, markWithoutCharges: markOf(withoutCharges(progress)), since: now });
    this.#last = progress;
  }

  /** The goods of a payment have come in the latest moment. */
  noteDelivery(payment: string): void {
    this.#deliveries.set(payment, this.#moments.length - 1);
  }

  /** The store has forgotten the payment. */
  noteConsumption(payment: string): void {
    this.#firstAllowed = Math.max(this.#firstAllowed, this.#deliveries.get(payment) ?? Infinity);
  }

  /** The player goes on from an older copy, which the latest device had no network to replace. */
  forgetPayments(): void {
    this.#firstAllowed = 0;
  }

  /** Throws when what a restart has found was never there. Returns the seconds of play that are lost. */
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

  /** The same for a device that is well, whose player has left without a goodbye. */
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
