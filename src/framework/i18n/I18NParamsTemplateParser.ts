import { ValueResolver } from '#core/data/ValueResolver';
import { type Placeholder, SubstringReplacer } from '#core/text/SubstringReplacer';
import type { I18NTemplateParser, TextParams } from './I18N';

/** Replaces parameters, `{{name}}`, by their values. Those of a single text override the fixed ones. */
export class I18NParamsTemplateParser implements I18NTemplateParser {
  #fixed = new SubstringReplacer();

  constructor(
    private readonly params: Readonly<Record<string, Placeholder | ValueResolver<Placeholder>>> = {},
  ) {}

  async init(): Promise<void> {
    const resolved = Object.entries(this.params).map(
      async ([name, value]) =>
        [name, value instanceof ValueResolver ? await value.getValue() : value] as const,
    );
    this.#fixed = new SubstringReplacer(Object.fromEntries(await Promise.all(resolved)));
  }

  parse(text: string, params: TextParams): string {
    return this.#fixed.replace(new SubstringReplacer(params).replace(text));
  }
}
