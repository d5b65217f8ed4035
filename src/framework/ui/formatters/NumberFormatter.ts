const LETTERS = ['', 'K', 'M', 'G'] as const;

/** Writes large numbers in short: 12345 as 12.3K. */
export const NumberFormatter = {
  /** A number with no more than `minDigits` characters is written in full. Decimals are cut, not rounded. */
  shortNumber(value: number, { minDigits = 4 } = {}): string {
    const { length } = String(value);
    const group = Math.min(Math.ceil(length / 3), LETTERS.length) - 1;
    if (length <= minDigits || group === 0) return String(value);
    return `${Math.floor((value / 1000 ** group) * 10) / 10}${LETTERS[group]}`;
  },
};
