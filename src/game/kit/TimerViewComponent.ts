import type { TextKey } from '#framework/i18n/TextKeys';
import { DurationFormatter } from '#framework/ui/formatters/DurationFormatter';
import { TimerComponent } from '#framework/ui/TimerComponent';
import type { Translated } from './pieces/texts';

/** The text for times of at least this many seconds. */
export interface TimerLabel {
  readonly secLimit: number;
  readonly label: TextKey;
}

/** For the house and for windows. */
export const timerLabels: readonly TimerLabel[] = [
  { secLimit: 86_400, label: 'time_d_h' },
  { secLimit: 3600, label: 'time_h_min' },
  { secLimit: 0, label: 'time_min_s' },
];

/** For the board, which has less room. */
export const boardTimerLabels: readonly TimerLabel[] = [
  { secLimit: 86_400, label: 'time_d_h' },
  { secLimit: 3600, label: 'time_h_m' },
  { secLimit: 0, label: 'time_m_s' },
];

/**
 * Returns the time in its two largest units, such as "1h 2min". The key is empty if no text of the list is for such a
 * short time.
 */
export function timeWords(seconds: number, labels: readonly TimerLabel[] = timerLabels): Translated {
  const whole = Math.max(0, Math.round(seconds));
  const found = [...labels].sort((a, b) => b.secLimit - a.secLimit).find(({ secLimit }) => secLimit <= whole);
  return { key: found?.label ?? '', params: DurationFormatter.getTimeValues(whole) };
}

/** A countdown that chooses its text by the time left. */
export class TimerViewComponent extends TimerComponent {
  labels = timerLabels;

  override setTimerLabel(seconds: number): void {
    const { key, params } = timeWords(seconds, this.labels);
    if (key) this.i18nLabel?.setString(key, params);
    else this.i18nLabel?.setParams(params);
  }
}
