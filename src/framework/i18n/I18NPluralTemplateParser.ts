import { I18NRegexpTemplateParser } from './I18NRegexpTemplateParser';

/**
 * Chooses the form of a word that fits a number, `$n[5, %d coin, %d coins, %d coins]`: for one, for a few or for many.
 * Which numbers belong to which form depends on the language.
 */
export class I18NPluralTemplateParser extends I18NRegexpTemplateParser {
  protected override fill([amount = '', ...forms]: readonly string[], language: string): string {
    const count = Math.abs(parseInt(amount, 10));
    const index = ['one', 'few'].indexOf(new Intl.PluralRules(language).select(count));
    return (forms[index] ?? forms.at(-1) ?? '').replace('%d', () =>
      Number.isNaN(count) ? amount : String(count),
    );
  }
}
