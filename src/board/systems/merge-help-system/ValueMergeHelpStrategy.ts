import type { Hint, MergeHelpStrategy } from './MergeHelpStrategy';

/** For hints that only conditions hold back. */
export class ValueMergeHelpStrategy implements MergeHelpStrategy {
  readonly #value: Hint;

  constructor(value: Hint) {
    this.#value = value;
  }

  getHelp(): Hint {
    return this.#value;
  }
}
