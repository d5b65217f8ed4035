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
