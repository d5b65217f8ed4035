import { beforeEach, expect, test } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { Random } from '#core/random/Random';
import { Label } from '#engine/drawing/Label';
import { child, testRoot } from '#engine/testing/world';
import en from '../../../content/i18n/common/en.json';
import { I18N } from './I18N';
import { I18NLabel } from './I18NLabel';
import { I18NParamsTemplateParser } from './I18NParamsTemplateParser';
import { I18NTimeTemplateParser } from './I18NTimeTemplateParser';

beforeEach(async () => {
  const i18n = new I18N({
    parsers: [new I18NParamsTemplateParser(), new I18NTimeTemplateParser({ prefix: 't' })],
    random: new Random(),
    fallbackLanguage: 'en',
  });
  i18n.registerLanguage('en', en);
  i18n.registerLanguage('ru', { houseDay: 'День {{day}}' });
  await i18n.init();
  const di = new DI({ I18N: DI.function(() => i18n) });
  Inject.setRegistry(new DIInjectRegistry(di));
});

test('the authored text is the key; code changes its parameters, the player the language', () => {
  const node = child(testRoot(), 'time');
  const label = node.addComponent(Label, { string: 'formattedTime' });
  const text = node.addComponent(I18NLabel, { _params: { value: 3725 } });
  expect(label.string).toBe('01h 02m');
  text.setParams({ value: 65 });
  expect(label.string).toBe('01m 05s');
  text.setString('houseDay', { day: 3 });
  Inject(text, 'I18N').setDefaultLanguage('ru');
  text.render();
  expect(label.string).toBe('День 3');
});
