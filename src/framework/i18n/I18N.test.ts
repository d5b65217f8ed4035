import { describe, expect, test } from 'vitest';
import { ValueResolver } from '#core/data/ValueResolver';
import { Random } from '#core/random/Random';
import en from '../../../content/i18n/common/en.json';
import ru from '../../../content/i18n/common/ru.json';
import { I18N, type I18NOptions } from './I18N';
import { I18NDateTemplateParser } from './I18NDateTemplateParser';
import { I18NParamsTemplateParser } from './I18NParamsTemplateParser';
import { I18NPluralTemplateParser } from './I18NPluralTemplateParser';
import { I18NTimeTemplateParser } from './I18NTimeTemplateParser';

/** Creates the texts as the program does: in Russian, with English as the fallback. */
async function start(options: Partial<I18NOptions> = {}): Promise<I18N<string>> {
  const i18n = new I18N<string>({
    parsers: [
      new I18NParamsTemplateParser(),
      new I18NDateTemplateParser({ prefix: 'd', daysKey: 'timeInDays' }),
      new I18NPluralTemplateParser({ prefix: 'n' }),
      new I18NTimeTemplateParser({ prefix: 't' }),
    ],
    random: new Random('texts'),
    fallbackLanguage: 'en',
    ...options,
  });
  i18n.registerLanguage('en', en);
  i18n.registerLanguage('ru', ru);
  i18n.setDefaultLanguage('ru');
  await i18n.init();
  return i18n;
}

describe('what is shown', () => {
  test('the text of the language, else of the fallback, else the key', async () => {
    const i18n = await start();
    i18n.registerLanguage('en', { hello: 'Hello', empty: 'Full', tasks: { 1: 'Sweep' } }, 'meta');
    i18n.registerLanguage('ru', { hello: 'Привет', empty: '' }, 'meta');
    const texts = ['meta.hello', 'meta.empty', 'meta.tasks.1', 'meta.none', 'meta'].map((key) => i18n.t(key));
    expect(texts).toEqual(['Привет', 'Full', 'Sweep', 'meta.none', 'meta']);
    expect(i18n.t('meta.hello', {}, 'en')).toBe('Hello');
    expect([i18n.isTranslationExist('meta.tasks.1'), i18n.isTranslationExist('meta.none')]).toEqual([
      true,
      false,
    ]);
  });

  test('parameters may be keys; whatever else a player writes stays as it is', async () => {
    const i18n = await start();
    i18n.registerLanguage(
      'ru',
      { hint: '{{name}}: $n[{{value}}, {{forms}}]', forms: '%d рубин, %d рубина, %d рубинов' },
      'merge',
    );
    const hint = (name: string) => i18n.t('merge.hint', { name, value: 5, forms: 'merge.forms' });
    for (const name of ['${a}', 'merge', 'constructor', '__proto__', '$&', 'a.b', '{{value}}', '$t[3725]'])
      expect(hint(name)).toBe(`${name}: 5 рубинов`);
  });

  test('one of several texts, chosen at each look-up', async () => {
    const i18n = await start();
    i18n.registerLanguage('ru', { bye: ['Пока', 'До встречи', 'Увидимся'] });
    expect(new Set(Array.from({ length: 50 }, () => i18n.t('bye'))).size).toBe(3);
  });
});

test('a table replaces what stands at its destination, and joins the others without one', async () => {
  const i18n = await start();
  const table = { days: { 1: { a: 'old', b: 'old' } } };
  i18n.registerLanguage('ru', table);
  i18n.registerLanguage('ru', { a: 'new' }, 'days.1');
  i18n.registerLanguage('ru', { other: 'new' });
  expect(['days.1.a', 'days.1.b', 'other'].map((key) => i18n.t(key))).toEqual(['new', 'days.1.b', 'new']);
  expect(table.days[1].a).toBe('old');
});

test('a segment of a key can be left to a provider', async () => {
  const i18n = await start({ providers: { day: { getSegment: () => '7' } } });
  i18n.registerLanguage('ru', { title: 'Сад' }, 'days.${day}');
  expect([i18n.t('days.7.title'), i18n.t('days.${day}.title')]).toEqual(['Сад', 'Сад']);
  expect(() => i18n.t('days.${week}')).toThrow('Not found TranslationSegmentProvider: {week}');
});

test('fixed parameters are resolved once and give way to those of the text', async () => {
  class Version extends ValueResolver<string> {
    override async getValue(): Promise<string> {
      return '1.2';
    }
  }
  const i18n = await start({
    parsers: [new I18NParamsTemplateParser({ version: new Version(), app: 'House' })],
  });
  i18n.registerLanguage('ru', { about: '{{app}} {{version}} {{other}}' });
  expect(i18n.t('about', { app: 'Garden' })).toBe('Garden 1.2 {{other}}');
});

test.each([
  [59, '00m 59s'],
  [3599.6, '00m 00s'],
  [3725, '01h 02m'],
  [86_400, '1d 00h'],
  [90_000, '1d 01h'],
])('%d s are %s', async (value, text) => {
  const i18n = await start();
  i18n.setDefaultLanguage('en');
  expect(i18n.t('formattedTime', { value })).toBe(text);
});

test.each([
  ['$n[21, one %d, few, many] $n[12, one, few %d, many]', 'one 21 many'],
  ['$n[-5, one, few, other, many %d] $n[0, one, few, many]', 'many 5 many'],
  ['$n[2, only] $n[x, one, few, %d]', 'only x'],
  ['$d[259199] $d[259199] $d[90000, 1] $d[259200, 0]', '71:59:59 71:59:59 1 д. 72:00:00'],
  ['$t[soon] $d[soon] $x[1]', 'soon soon $x[1]'],
])('%s reads %s', async (template, text) => {
  const i18n = await start();
  i18n.registerLanguage('ru', { timeInDays: '{{value}} д.' });
  expect(i18n.t(template)).toBe(text);
});

test('which numbers are one or a few is up to the language', async () => {
  const i18n = await start();
  const count = (language: string) => i18n.t('$n[31, one, few, many]', {}, language);
  expect(['ru', 'en'].map(count)).toEqual(['one', 'many']);
});
