import { expect, test } from 'vitest';
import { onMap } from './onMap';
import { progressBefore } from './progressBefore';
import { pages } from './readStory';
import { speakerNames } from './story';

interface Left {
  point?: { path: string; target: string };
}

test('a game that is killed during a page starts again without the objects that were only for this page', () => {
  for (let page = 1; page <= pages.length + 1; page++) {
    const left = progressBefore(page)['meta.common.object'] as Record<string, Left>;
    const known = [...Object.keys(speakerNames), 'taxi', 'camera'];
    expect(
      Object.keys(left).filter((key) => !known.includes(key)),
      `before page ${page}`,
    ).toEqual([]);
    for (const [who, { point }] of Object.entries(left))
      expect(onMap.has(`${point?.path} ${point?.target}`), `${who} before page ${page}`).toBe(true);
  }
});

test('the taxi no longer stands at the fountain when it has been washed in the lane', () => {
  const isOut = (task: number) => 'taxi' in (progressBefore(47, task)['meta.common.object'] as object);
  expect([437, 438].map(isOut)).toEqual([true, false]);
});

test('the sphinx is no longer in the vault when it is in the museum', () => {
  const seen = (page: number) => {
    const states = progressBefore(page)['meta.common.map'] as Record<string, number>;
    return ['sphinx_paws', 'sphinx'].filter((id) => onMap.has(`${id} ${states[id] ?? 1}`));
  };
  expect([28, 29].map(seen)).toEqual([['sphinx_paws'], ['sphinx']]);
});

test.each([
  ['returns_ladder', 12, 107],
  ['coach_delivery', 33, 295],
  ['returns_violin', 41, 375],
])('%s is no longer on the map after the task that takes it away', (id, page, task) => {
  const isSeen = (next: number) => {
    const states = progressBefore(page, next)['meta.common.map'] as Record<string, number>;
    return onMap.has(`${id} ${states[id] ?? 1}`);
  };
  expect([task, task + 1].map(isSeen)).toEqual([true, false]);
});
