import { expect, test } from 'vitest';
import { Random } from '#core/random/Random';
import { ConfigService } from '#framework/config/ConfigService';
import { I18N } from '#framework/i18n/I18N';
import { I18NResourceHandler } from '#framework/i18n/I18NResourceHandler';
import { I18NConfigServiceHandler } from './I18NConfigServiceHandler';

test.each([
  ['entities', true, 'Pearl', 'Cup'],
  ['entities', false, 'Pearl', 'entities.cup'],
  ['merge', true, 'Coin', 'Cup'],
])('uploaded texts for %s, added: %s', async (dest, addMode, coin, cup) => {
  const i18n = new I18N<string>({ random: new Random(), fallbackLanguage: 'en' });
  const handler = new I18NConfigServiceHandler({
    resourceHandler: new I18NResourceHandler(i18n),
    configService: new ConfigService({ texts: { en: { coin: 'Pearl' } } }),
    destMap: { entities: { key: 'texts', addMode } },
  });
  const loaded = { name: 'en', json: { coin: 'Coin', cup: 'Cup' } };
  await handler.handle([loaded], { src: `i18n/${dest}`, dest, params: {}, asFile: false });
  expect([i18n.t(`${dest}.coin`), i18n.t(`${dest}.cup`)]).toEqual([coin, cup]);
});
