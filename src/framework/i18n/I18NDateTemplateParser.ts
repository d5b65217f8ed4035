import { TimeDuration } from '#core/time/TimeDuration';
import { DurationFormatter } from '../ui/formatters/DurationFormatter';
import { I18NRegexpTemplateParser, type I18NRegexpTemplateParserOptions } from './I18NRegexpTemplateParser';
import type { TextKey } from './TextKeys';

export interface I18NDateTemplateParserOptions extends I18NRegexpTemplateParserOptions {
  /** The text for a number of days. */
  readonly daysKey?: TextKey;
  /** From this many days on, only the number of days is shown. With 0, the text always looks like a clock. */
  readonly daysStartFrom?: number;
}

/** Writes a number of seconds, `$d[90000]`, like a clock or as a number of days. */
export class I18NDateTemplateParser extends I18NRegexpTemplateParser {
  readonly #daysKey: TextKey;
  readonly #daysStartFrom: number;

  constructor({ daysKey = '', daysStartFrom = 3, ...options }: I18NDateTemplateParserOptions) {
    super(options);
    this.#daysKey = daysKey;
    this.#daysStartFrom = daysStartFrom;
  }

  protected override fill([text = '', minimum]: readonly string[]): string {
    const seconds = parseFloat(text);
    if (Number.isNaN(seconds)) return text;
    const days = new TimeDuration(Math.trunc(seconds)).getDays();
    const from = minimum ? Number(minimum) : this.#daysStartFrom;
    return this.i18n && this.#daysKey && from > 0 && days >= from
      ? this.i18n.t(this.#daysKey, { value: days })
      : DurationFormatter.format(seconds);
  }
}
