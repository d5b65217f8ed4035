import { afterEach, expect, test, vi } from 'vitest';
import { AssetError } from '#engine/assets/AssetError';
import { Bundle } from '#engine/assets/Bundle';
import { bundles } from '#engine/assets/bundles';
import { ConfigService } from '#framework/config/ConfigService';
import { readDay, readStories } from './readTasks';
import { createDayLoader } from './taskLoaders';

afterEach(() => vi.restoreAllMocks());

const record = { id: 7, parentIds: [], price: [], rewards: [] };
const dayOf = (...tasks: object[]) => ({ version: '1.0', day: 2, tasks });

test('fields that a file leaves out get default values', () => {
  const { tasks } = readDay(
    dayOf({
      ...record,
      id: '7',
      parentIds: ['5'],
      price: [{ name: 'coin' }, { type: '', name: 'crystal', amount: 0 }],
      rewards: [{ type: 'entities', name: 'chest-1', priority: 1 }],
      scenarioStart: ' hello ',
      entities: [{ location: 'gate' }, { entityId: 'door', entityState: 0 }],
    }),
  );
  expect(tasks[0]).toMatchObject({
    type: 'adventure',
    id: 7,
    day: 2,
    parentIds: [5],
    name: 'meta_tasks.2.tasks.7',
    scenarioStart: 'hello',
    price: [
      { type: 'resources', name: 'coin', amount: 1 },
      { type: 'resources', name: 'crystal', amount: 1 },
    ],
    rewards: [{ type: 'entities', name: 'chest-1', amount: 1, priority: 1 }],
    hasEntityStates: true,
    entityStates: { door: 0 },
    locationPath: 'gate',
  });
  const [story] = readStories([{ ...record, entities: [{ entityId: 'door' }] }]);
  expect(story).toMatchObject({
    type: 'meta-entity',
    name: 'meta_entity_tasks.7.tasks.7',
    hasEntityStates: false,
    locationPath: 'door',
  });
});

test.each([
  ['No reader for days of version 2.0', { ...dayOf(record), version: '2.0' }],
  ['A list is missing in task 7', dayOf({ ...record, price: undefined })],
  ['A day of tasks is not a record: "a page to sign in"', 'a page to sign in'],
])('an unreadable file is an error: %s', (message, document) => {
  expect(() => readDay(document)).toThrow(message);
});

test('uploaded days replace those of the game', async () => {
  const files: Record<string, object> = { 'days/1': dayOf(), 'days/3': dayOf(record) };
  const bundle = new Bundle({ name: 'tasks', files: {}, open: (name) => bundles.open(name) });
  vi.spyOn(bundles, 'open').mockResolvedValue(bundle);
  const read = vi.spyOn(bundle, 'load').mockImplementation(async (path: string) => {
    if (!(path in files)) throw new AssetError({ kind: 'missing', path });
    return { name: path, json: files[path] };
  });
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const uploaded = [null, { ...dayOf(record, record), day: 1 }, dayOf()];
  const days = createDayLoader(new ConfigService({ tasks: uploaded }));
  const count = async (day: number) => (await days.load(day)).tasks.length;
  expect([await count(1), await count(3), await count(49)]).toEqual([2, 1, 0]);
  expect(warn).toHaveBeenCalledExactlyOnceWith("Can't load tasks/days/49");
  read.mockRejectedValue(new AssetError({ kind: 'failed', path: 'days/3' }));
  await expect(days.load(3)).rejects.toThrow('could not be loaded');
});
