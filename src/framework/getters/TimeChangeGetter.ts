import type { IGetter } from '#core/getters/IGetter';
import { TimeDuration } from '#core/time/TimeDuration';

/** A time in milliseconds, moved by a duration: an ISO-8601 text or seconds. */
export class TimeChangeGetter implements IGetter<number> {
  static readonly OP_PLUS = '+';
  static readonly OP_MINUS = '-';

  readonly #change: number;

  constructor(
    private readonly time: IGetter<number>,
    operator: '+' | '-',
    duration: string | number,
  ) {
    const length = new TimeDuration(duration).getMilliseconds();
    this.#change = operator === TimeChangeGetter.OP_PLUS ? length : -length;
  }

  get(): number {
    return this.time.get() + this.#change;
  }
}
