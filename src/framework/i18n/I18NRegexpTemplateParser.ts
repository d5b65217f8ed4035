import type { I18N, I18NTemplateParser, TextParams } from './I18N';

export interface I18NRegexpTemplateParserOptions {
  /** The letter between the dollar sign and the options. */
  readonly prefix: string;
  /** Finds all placeholders. */
  readonly regexpGlobal?: RegExp;
  /** Reads one: its first group holds the options. */
  readonly regexpLocal?: RegExp;
}

/** Fills in placeholders with options: `$n[5, coin, coins]`. */
export abstract class I18NRegexpTemplateParser implements I18NTemplateParser {
  /** Translates the texts that a placeholder uses. It is set by `init`. */
  protected i18n: I18N<string> | null = null;
  readonly #global: RegExp;
  readonly #local: RegExp;

  constructor({ prefix, regexpGlobal, regexpLocal }: I18NRegexpTemplateParserOptions) {
    if (!prefix) throw new Error('Prefix is undefined');
    const placeholder = `\\$${prefix}\\[(.*?)\\]`;
    this.#global = regexpGlobal ?? new RegExp(placeholder, 'g');
    this.#local = regexpLocal ?? new RegExp(placeholder);
  }

  init(i18n: I18N<string>): void {
    this.i18n = i18n;
  }

  parse(text: string, _params: TextParams, language: string): string {
    return text.replace(this.#global, (placeholder) => {
      const [, options = ''] = this.#local.exec(placeholder) ?? [];
      const list = options.split(',').map((option) => option.trim());
      return this.fill(list, language);
    });
  }

  protected abstract fill(options: readonly string[], language: string): string;
}
