import type { Hint, MergeHelpStrategy } from './MergeHelpStrategy';

/** Always returns the same hint. For use with strategies that add a condition. */
export class ValueMergeHelpStrategy implements MergeHelpStrategy {
  readonly #value: Hint;

  constructor(value: Hint) {
    this.#value = value;
  }

  getHelp(): Hint {
    return this.#value;
  }
}
