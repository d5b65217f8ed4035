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

export const availableLocales: readonly Locale[] = Object.values(Locale);

export const defaultLocale: Locale = Locale.En;
