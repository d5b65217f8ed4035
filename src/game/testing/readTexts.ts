import { DI } from '#core/di/DI';
import type { I18N, Translations } from '#framework/i18n/I18N';
import { textServices } from '#game/app/services/textServices';
import { readContent } from './readContent';

/** Returns the texts of the board as the player reads them. */
export function readTexts(language: 'en' | 'ru'): I18N {
  const i18n = new DI(textServices).create('I18N');
  i18n.setDefaultLanguage(language);
  for (const topic of ['common', 'merge', 'entities'])
    i18n.registerLanguage(
      language,
      readContent<Translations>(`i18n/${topic}/${language}`) ?? {},
      topic === 'common' ? '' : topic,
    );
  return i18n;
}
