import { DurationFormatter, twoDigits } from '../ui/formatters/DurationFormatter';
import { I18NRegexpTemplateParser, type I18NRegexpTemplateParserOptions } from './I18NRegexpTemplateParser';
import type { TextKey } from './TextKeys';

/** Limits in seconds, and the keys of the texts below or above them. 0 and an empty key stand for the default. */
export interface I18NTimeTemplateParserOptions extends I18NRegexpTemplateParserOptions {
  readonly timeLtHour?: number;
  readonly timeLtDay?: number;
  readonly timeGtDay?: number;
  readonly timeLtHourKey?: TextKey;
  readonly timeLtDayKey?: TextKey;
  readonly timeGtDayKey?: TextKey;
}

/** Writes a number of seconds, `$t[3725]`, in its two largest units: 01h 02m. */
export class I18NTimeTemplateParser extends I18NRegexpTemplateParser {
  readonly #options: I18NTimeTemplateParserOptions;

  constructor(options: I18NTimeTemplateParserOptions) {
    super(options);
    this.#options = options;
  }

  protected override fill([text = '']: readonly string[]): string {
    const time = Number(text);
    if (!this.i18n || !text || Number.isNaN(time)) return text;

    const { timeLtHour, timeLtDay, timeGtDay, timeLtHourKey, timeLtDayKey, timeGtDayKey } = this.#options;
    const { days: d, hours, minutes, seconds } = DurationFormatter.getTimeValues(Math.round(time));
    const [h, m, s] = [hours, minutes, seconds].map(twoDigits);
    if (time < (timeLtHour || 3600)) return this.i18n.t(timeLtHourKey || 'timeLtHour', { m, s });
    if (time < (timeLtDay || 86400)) return this.i18n.t(timeLtDayKey || 'timeLtDay', { h, m });
    if (time >= (timeGtDay || 86400)) return this.i18n.t(timeGtDayKey || 'timeGtDay', { d, h });
    return '';
  }
}
