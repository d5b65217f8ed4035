import type { I18N } from './I18N';

/** All that a dialogue needs to know of languages. */
export interface TranslationHandler {
  translate(key: string): string;
}

export class I18NTranslationHandler implements TranslationHandler {
  constructor(private readonly i18n: I18N<string>) {}

  translate(key: string): string {
    return this.i18n.t(key);
  }
}
