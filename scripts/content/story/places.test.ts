import { expect, test } from 'vitest';
import { isReadyMade } from '#content/maps/readyMade';
import { thingOf } from '#content/maps/things';
import { zones } from '#content/maps/zones';
import { MARK_ROOM } from '#game/house/marks/markLook';
import { moveApart } from '#game/house/marks/moveApart';
import { around, frame, standing } from '#game/house/presenters/frame';
import { onMap, placeOf } from './onMap';
import { pages, stories } from './readStory';
import type { Line, Task } from './story';

/** Returns whether an object is litter, which disappears after its task. */
const isCleared = (id: string): boolean =>
  zones.some(({ things }) =>
    things.some((thing) => thing.id === id && thing.drawing && thingOf(thing.drawing).isLitter),
  );
const speakersOf = (lines: readonly Line[] = []): string[] => lines.map(({ speaker }) => speaker);

function* missing(): Iterable<string> {
  const states = new Map<string, number>();
  for (const page of pages)
    yield* speakersOf([...(page.start ?? []), ...(page.intro ?? [])]).map((who) => `${page.place} ${who}`);
  for (const { tasks } of [...pages, { tasks: stories }]) {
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

test('every task changes an object on the map, and all its speakers have a place beside it', () => {
  expect([...new Set(missing())].filter((name) => !onMap.has(name))).toEqual([]);
});

test('each task belongs to one zone, since objects with the same name in two rooms would change together', () => {
  const places = new Set([...pages.flatMap(({ tasks }) => tasks), ...stories].map(({ place }) => place));
  const twice = [...places].filter((place) => (onMap.get(`${place} task`)?.size ?? 0) > 1);
  expect(twice).toEqual([]);
});

/** The screens of several phones in design units. */
const PHONES = [
  { width: 720, height: 1558 },
  { width: 720, height: 1280 },
];
/** At this zoom, people are still half as high as a thumb. */
const FARTHEST = 0.34;

test('on every phone, all speakers and the object of their conversation are visible above it', () => {
  const talks = [
    ...pages.map(({ place, start = [] }) => ({ place, lines: start })),
    ...[...pages, { tasks: stories }].flatMap(({ tasks }) =>
      tasks.flatMap(({ place, before = [], after = [] }) =>
        [before, after].map((lines) => ({ place, lines })),
      ),
    ),
  ];
  const far = talks.filter(({ place, lines }) => {
    const thing = placeOf(`${place} camera`);
    const people = speakersOf(lines).map((who) => standing(placeOf(`${place} ${who}`)));
    return PHONES.some(
      (phone) => frame([around(thing, thing), ...people], phone, lines.length).ratio < FARTHEST,
    );
  });
  expect(far.map(({ place, lines }) => `${place}: ${speakersOf(lines).join(' ')}`)).toEqual([]);
});

/** Returns the tasks that are open at the same time, if they are done in their order. */
function* openTogether(): Iterable<Task[]> {
  for (const { tasks } of pages)
    for (const { id: next } of tasks)
      yield tasks.filter(({ id, parents }) => id >= next && parents.every((parent) => parent < next));
}

test('no mark covers the picture or the price of another one, and all are near their objects', () => {
  for (const tasks of openTogether()) {
    const places = tasks.map(({ place }) => placeOf(`${place} task`));
    const marks = moveApart(places, MARK_ROOM);
    const label = tasks.map(({ place }) => place).join(' ');
    marks.forEach(({ x, y }, i) => {
      const covered = marks.some(
        (other, k) =>
          k > i && Math.abs(other.x - x) < MARK_ROOM.width && Math.abs(other.y - y) < MARK_ROOM.height,
      );
      expect(covered, label).toBe(false);
      expect(Math.hypot(x - places[i]!.x, y - places[i]!.y), label).toBeLessThan(MARK_ROOM.height);
    });
  }
});
