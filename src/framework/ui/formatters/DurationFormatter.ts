export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Writes seconds as groups of digits, the first of which counts on: 25:01:01. */
export const DurationFormatter = {
  format(seconds: number, discharge = 3): string {
    const rounded = Math.round(seconds);
    if (discharge === 3) return DurationFormatter.formatThreeDigits(rounded);
    if (discharge === 2) return DurationFormatter.formatTwoDigits(rounded);
    if (discharge === 1) return twoDigits(rounded);
    throw new Error(`Unknown discharge: '${discharge}'`);
  },

  formatThreeDigits(seconds: number): string {
    const { absHours, minutes, seconds: rest } = DurationFormatter.getTimeValues(seconds);
    return [absHours, minutes, rest].map(twoDigits).join(':');
  },

  formatTwoDigits(seconds: number): string {
    return [Math.floor(seconds / 60), seconds % 60].map(twoDigits).join(':');
  },

  getTimeValues(seconds: number) {
    const absHours = Math.floor(seconds / 3600);
    return {
      days: Math.floor(seconds / 86400),
      hours: absHours % 24,
      minutes: Math.floor(seconds / 60) % 60,
      seconds: seconds % 60,
      absHours,
    };
  },
};
