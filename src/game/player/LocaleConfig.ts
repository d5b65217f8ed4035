export const Locale = {
  De: 'de',
  En: 'en',
  Es: 'es',
  Fr: 'fr',
  Ja: 'ja',
  Ko: 'ko',
  Pl: 'pl',
  Ru: 'ru',
  Zh_Hant: 'zh-Hant',
  Zh_Hans: 'zh-Hans',
} as const;
export type Locale = (typeof Locale)[keyof typeof Locale];

/** The languages that players can choose, because all texts are translated. */
export const availableLocales: readonly Locale[] = [Locale.En, Locale.Ru];

export const defaultLocale: Locale = Locale.En;
