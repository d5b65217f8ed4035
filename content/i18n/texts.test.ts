import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';

type Texts = Record<string, string>;

/** Returns the placeholders of each text, such as "{{value}}", by its whole key. */
const gapsOf = (texts: object, at = ''): Record<string, string[]> =>
  Object.assign(
    {},
    ...Object.entries(texts).map(([key, text]: [string, unknown]) =>
      typeof text === 'string'
        ? { [at + key]: [...new Set(text.match(/{{\w+}}/g))].sort() }
        : gapsOf(text as object, `${at}${key}.`),
    ),
  ) as Record<string, string[]>;

const read = (topic: string, language: string) =>
  JSON.parse(readFileSync(new URL(`./${topic}/${language}.json`, import.meta.url), 'utf8')) as Texts;

/** The texts of the story are made from its pages, which have their own tests. */
const STORY = ['conversations', 'entity-tasks', 'tasks'];

const topics = readdirSync(new URL('.', import.meta.url), { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && !STORY.includes(entry.name))
  .map(({ name }) => name);

test.each(topics)('%s has every text in both languages', (topic) => {
  expect(gapsOf(read(topic, 'ru'))).toEqual(gapsOf(read(topic, 'en')));
});

test('every item of the board has a name', () => {
  const names = read('entities', 'en');
  expect(Object.keys(MergeEntityConfig).filter((type) => !(type in names))).toEqual([]);
});

test.each(['en', 'ru'])('item names in %s are short, and no two are alike', (language) => {
  const names = Object.values(read('entities', language));
  expect(names.filter((name, i) => name.length > 24 || names.indexOf(name) !== i)).toEqual([]);
});

test.each(['en', 'ru'])('hints in %s fill two lines at most', (language) => {
  expect(Object.values(read('merge', language)).filter((text) => text.length > 70)).toEqual([]);
});
