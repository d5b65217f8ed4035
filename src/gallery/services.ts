import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { ValueGetter } from '#core/getters/ValueGetter';
import { Random } from '#core/random/Random';
import { I18N, type Translations } from '#framework/i18n/I18N';
import { I18NParamsTemplateParser } from '#framework/i18n/I18NParamsTemplateParser';
import { windowServices } from '#game/app/services/windowServices';
import { ParamsLabelFormatter } from '#game/kit/formatters/LabelFormatter';
import { availableLocales, type Locale } from '#game/player/LocaleConfig';
import { parcelTexts } from './exhibits/window';

/** Opens the services that the exhibits need. */
export function openServices(textsIn: (language: Locale) => Translations): void {
  const i18n = new I18N({
    parsers: [new I18NParamsTemplateParser()],
    random: new Random(),
    fallbackLanguage: 'en',
  });
  for (const language of availableLocales)
    i18n.registerLanguage(language, { ...textsIn(language), parcel: parcelTexts });
  const table = {
    I18N: one(() => i18n),
    LabelFormatter: one(() => new ParamsLabelFormatter(new ValueGetter({}))),
    ...windowServices,
  };
  Inject.setRegistry(new DIInjectRegistry(new DI(table)));
}
