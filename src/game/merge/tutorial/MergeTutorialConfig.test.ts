import { expect, test } from 'vitest';
import en from '../../../../content/i18n/merge/en.json';
import ru from '../../../../content/i18n/merge/ru.json';
import { builtInEntityTypes } from '../items/builtInEntityTypes';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { MergeTutorialConfig } from './MergeTutorialConfig';

/** Returns all values of a key in the tutorials, at any depth. */
function valuesOf(key: string): unknown[] {
  const found: unknown[] = [];
  JSON.stringify(MergeTutorialConfig, (name, value: unknown) => {
    if (name === key) found.push(value);
    return value;
  });
  return found;
}

test('the tutorials use only types of items that exist', () => {
  const known = { ...builtInEntityTypes, ...MergeEntityConfig };
  const wanted = valuesOf('entity').map((query) => (query as { type?: string }).type);
  expect(wanted).toContain('open-chest-1');
  expect(wanted.filter((type) => type !== undefined && !Object.hasOwn(known, type))).toEqual([]);
});

test.each(Object.entries({ en, ru }))('all texts of the tutorials exist in "%s"', (_, texts) => {
  const keys = valuesOf('translation').map((key) => String(key).replace(/^merge\./, ''));
  expect(keys).toContain('energyTutorialStep1');
  expect(keys.filter((key) => !Object.hasOwn(texts, key))).toEqual([]);
});
