import { expect, test } from 'vitest';
import { isReadyMade } from '#content/maps/readyMade';
import { thingOf } from '#content/maps/things';
import { zones } from '#content/maps/zones';
import { onMap } from './onMap';
import { pages, stories } from './readStory';
import type { Line } from './story';

/** What lies about is gone after its task. */
const isCleared = (id: string): boolean =>
  zones.some(({ things }) =>
    things.some((thing) => thing.id === id && thing.drawing && thingOf(thing.drawing).isLitter),
  );
const speakersOf = (lines: readonly Line[] = []): string[] => lines.map(({ speaker }) => speaker);

function* missing(): Iterable<string> {
  const states = new Map<string, number>();
  for (const { tasks, start, intro } of [...pages, { tasks: stories, start: [], intro: [] }]) {
    const first = tasks[0]!.place;
    yield* speakersOf([...(start ?? []), ...(intro ?? [])]).map((who) => `${first} ${who}`);
    for (const { place, object, before = [], after = [] } of tasks) {
      yield* ['task', 'camera', 'mirta', ...speakersOf([...before, ...after])].map(
        (who) => `${place} ${who}`,
      );
      if (!object) continue;
      const state = (states.get(object) ?? 1) + 1;
      states.set(object, state);
      if (!isReadyMade(object) && !isCleared(object)) yield `${object} ${state}`;
    }
  }
}

test('every task changes something that is on the map, and all who speak have a place beside it', () => {
  expect([...new Set(missing())].filter((name) => !onMap.has(name))).toEqual([]);
});

test('each task is done in one zone: things of one name in two rooms would change at once', () => {
  const places = new Set([...pages.flatMap(({ tasks }) => tasks), ...stories].map(({ place }) => place));
  const twice = [...places].filter((place) => (onMap.get(`${place} task`)?.size ?? 0) > 1);
  expect(twice).toEqual([]);
});
