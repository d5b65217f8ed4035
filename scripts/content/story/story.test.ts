import { expect, test } from 'vitest';
import { builtInEntityTypes } from '#game/merge/items/builtInEntityTypes';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { boardStories } from '../stories';
import { rewardsOf, rewardsOfPage, STORY_REWARDS } from './economy';
import { readPage } from './readPage';
import { pages, stories } from './readStory';
import { check } from './testing/check';

test('all pages can be played from the first task to the last, and all texts exist in both languages', () => {
  expect([...check(pages, stories)]).toEqual([]);
});

test('every gift is an item of the board, and there is an order for every piece', () => {
  const rewards = [
    ...pages.flatMap(({ page, tasks }) => [
      ...(rewardsOfPage(page) ?? []),
      ...tasks.flatMap(({ id }) => rewardsOf(id)),
    ]),
    ...STORY_REWARDS,
  ];
  const gifts = rewards.filter(({ type }) => type === 'entities').map(({ name }) => name);
  expect(gifts.filter((name) => !(name in MergeEntityConfig || name in builtInEntityTypes))).toEqual([]);
  const pieces = stories.map(({ price }) => ('piece' in price ? price.piece : null));
  const made = boardStories.flatMap(({ order }) => order?.piece ?? []);
  expect(pieces.slice(0, made.length)).toEqual(made);
});

test.each([
  ['  mirto happy', 'mirto'],
  ['1 | - | build | gate | 1 | Mend | Чинить | drive_squar', 'drive_squar'],
])('an error in the line "%s" contains its place', (line, word) => {
  expect(() => readPage(`page 1 | Home | Дом\n${line}`, '1.txt')).toThrow(
    `1.txt:2, "${line.trim()}": ${word}`,
  );
});
