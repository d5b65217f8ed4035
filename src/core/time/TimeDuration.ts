const PATTERN =
  /^P(?=.)(?:(\d+)Y)?(?:(\d+)M)?(?:(\d+)W)?(?:(\d+)D)?(?:T(?=\d)(?:(\d+)H)?(?:(\d+)M)?(?:(\d+)S)?)?$/;

/** A length of time, given in seconds or as an ISO-8601 text such as PT1H30M. */
export class TimeDuration {
  static readonly SECONDS_PER_MINUTE = 60;
  static readonly SECONDS_PER_HOUR = 3600;
  static readonly SECONDS_PER_DAY = 86400;
  static readonly SECONDS_PER_WEEK = 604800;
  static readonly SECONDS_PER_MONTH = 2629746;
  static readonly SECONDS_PER_YEAR = 31556952;

  #seconds: number;

  constructor(value: number | string) {
    this.#seconds = typeof value === 'number' ? value : parse(value);
  }

  getDuration(): number {
    return this.#seconds;
  }

  setDuration(seconds: number): void {
    this.#seconds = seconds;
  }

  getMilliseconds(): number {
    return this.#seconds * 1000;
  }

  getSeconds(): number {
    return this.#seconds;
  }

  getMinutes(): number {
    return Math.floor(this.#seconds / TimeDuration.SECONDS_PER_MINUTE);
  }

  getHours(): number {
    return Math.floor(this.#seconds / TimeDuration.SECONDS_PER_HOUR);
  }

  getDays(): number {
    return Math.floor(this.#seconds / TimeDuration.SECONDS_PER_DAY);
  }

  getWeeks(): number {
    return Math.floor(this.#seconds / TimeDuration.SECONDS_PER_WEEK);
  }

  getMonths(): number {
    return Math.floor(this.#seconds / TimeDuration.SECONDS_PER_MONTH);
  }

  getYears(): number {
    return Math.floor(this.#seconds / TimeDuration.SECONDS_PER_YEAR);
  }
}

/** In the order of the ISO-8601 text. */
const UNITS = [
  TimeDuration.SECONDS_PER_YEAR,
  TimeDuration.SECONDS_PER_MONTH,
  TimeDuration.SECONDS_PER_WEEK,
  TimeDuration.SECONDS_PER_DAY,
  TimeDuration.SECONDS_PER_HOUR,
  TimeDuration.SECONDS_PER_MINUTE,
  1,
];

function parse(text: string): number {
  const parts = PATTERN.exec(text)?.slice(1);
  if (!parts) throw new Error(`Duration isn't formatted by ISO-8601: ${text}`);
  return UNITS.reduce((sum, unit, index) => sum + unit * Number(parts[index] ?? 0), 0);
}
