import type common from '#content/i18n/common/en.json';
import type merge from '#content/i18n/merge/en.json';
import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { ValueGetter } from '#core/getters/ValueGetter';
import { Random } from '#core/random/Random';
import { I18N } from '#framework/i18n/I18N';
import { I18NDateTemplateParser } from '#framework/i18n/I18NDateTemplateParser';
import { I18NParamsTemplateParser } from '#framework/i18n/I18NParamsTemplateParser';
import { I18NPluralTemplateParser } from '#framework/i18n/I18NPluralTemplateParser';
import { I18NResourceHandler } from '#framework/i18n/I18NResourceHandler';
import { I18NTimeTemplateParser } from '#framework/i18n/I18NTimeTemplateParser';
import type { KeysOf } from '#framework/i18n/TextKeys';
import { type ResourceEntry, ResourceResolver } from '#framework/resources/ResourceResolver';
import { ParamsLabelFormatter } from '#game/kit/formatters/LabelFormatter';
import type { StoryTopic } from '#game/people/conversations/ConversationProvider';
import { defaultLocale } from '#game/player/LocaleConfig';
import { I18NConfigServiceHandler } from '#game/values/documents/I18NConfigServiceHandler';

declare module '#core/di/Services' {
  interface Services {
    /** The texts that are needed before there is a meta game. */
    I18NBaseResources: ResourceEntry;
    I18NResourceConfig: readonly ResourceEntry[];
    I18NResourceResolver: ResourceResolver;
  }
}

declare module '#framework/i18n/TextKeys' {
  interface TextKeys {
    common: KeysOf<typeof common>;
    merge: `merge.${KeysOf<typeof merge>}`;
    /** Names of items, by type. */
    entities: `entities.${string}`;
    /** The line of a delivery that has no orders. */
    deliveries: `${string}.noTask`;
    /** The tables of the story's texts are loaded together with its pages. */
    story: `${StoryTopic}.${string}`;
  }
}

export const textServices = {
  I18N: one(
    () =>
      new I18N({
        parsers: [
          new I18NParamsTemplateParser(),
          new I18NDateTemplateParser({ prefix: 'd', daysKey: 'timeInDays' }),
          new I18NPluralTemplateParser({ prefix: 'n' }),
          new I18NTimeTemplateParser({ prefix: 't' }),
        ],
        random: new Random(),
        fallbackLanguage: defaultLocale,
      }),
  ),
  I18NBaseResources: fresh(({ I18N, ConfigService }) => ({
    src: 'i18n/common',
    isNeeded: true,
    handler: new I18NConfigServiceHandler({
      resourceHandler: new I18NResourceHandler(I18N),
      configService: ConfigService,
      destMap: {},
    }),
  })),
  I18NResourceConfig: fresh(({ I18NBaseResources }) => [I18NBaseResources]),
  I18NResourceResolver: fresh(
    ({ I18NResourceConfig }) => new ResourceResolver({ resources: I18NResourceConfig }),
  ),
  LabelFormatter: fresh(
    ({ UserNameGetter }) => new ParamsLabelFormatter(new ValueGetter({ userName: UserNameGetter })),
  ),
} satisfies ServiceTable;
