export interface StringValidatorOptions {
  readonly minLength?: number;
  readonly maxLength?: number;
  /** Must be found somewhere in the text. */
  readonly includeRegex?: RegExp;
  /** Must not be found in the text. */
  readonly excludeRegex?: RegExp;
}

/** Checks a text that the player has typed. */
export class StringValidator {
  constructor(private readonly options: StringValidatorOptions = {}) {}

  async validate(value: unknown): Promise<boolean> {
    if (typeof value !== 'string') return false;
    const { minLength = 0, maxLength = Infinity, includeRegex, excludeRegex } = this.options;
    if (value.length < minLength || value.length > maxLength) return false;
    return (
      (!includeRegex || value.search(includeRegex) >= 0) && (!excludeRegex || value.search(excludeRegex) < 0)
    );
  }
}
