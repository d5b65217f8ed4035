import { I18NRegexpTemplateParser } from './I18NRegexpTemplateParser';

/** A count in words, `$n[5, %d coin, %d coins, %d coins]`: for one, for a few and, last, for many. */
export class I18NPluralTemplateParser extends I18NRegexpTemplateParser {
  protected override fill([amount = '', ...forms]: readonly string[]): string {
    const count = Math.abs(parseInt(amount, 10));
    const digit = count % 10;
    const form = digit === 1 ? forms[0] : digit >= 2 && digit <= 4 ? forms[1] : null;
    return (form ?? forms.at(-1) ?? '').replace('%d', () => (Number.isNaN(count) ? amount : String(count)));
  }
}
