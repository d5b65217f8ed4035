import { expect, test, vi } from 'vitest';
import type { ScenarioStep } from '#framework/scenarios/Scenario';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import type { Reward } from '#game/player/Reward';
import type { TaskMetaModule } from '../modules/TaskMetaModule';
import { AdventureTask } from '../tasks/AdventureTask';
import { HouseStory, type HouseStoryOptions } from './HouseStory';

const task = new AdventureTask({ id: 7, entities: [{ entityId: 'gate', entityState: 2 }] });
const story = new AdventureTask({ id: 2, scenarioStart: 'story_start_2' });
const gift = { type: 'resources', name: 'crystal', amount: 5 } as const;

const noLevel = { current: { level: 1, experience: 0, maxExperience: 45, rewards: [] } };

/** Creates the story for a player on the first day, with some tasks done and a piece to make on the board. */
function open(completedCount: number, tell: HouseStoryOptions['teller']['tell'], isAvailable = true) {
  const load = vi.fn(async () => {});
  const played: string[] = [];
  const held: Reward[] = [];
  const note = (step: ScenarioStep) => () => {
    const name = 'action' in step ? String(step.action) : step.type;
    played.push(name);
    if (name === 'sync-ui') held.splice(0);
  };
  const scenarios = new ScenarioManager(
    { ui: note, map: note, marks: note, action: note, input: note, wait: note },
    new BackdropManager(),
  );
  let hasLevelUp = false;
  const started = new Set<string>();
  const tasks = {
    getTaskState: () => ({ day: 1, completedCount, totalCount: 5, rewards: [] }),
    getTaskDayState: () => ({ isStarted: started.has('day') || completedCount > 0, isAvailable }),
    startDay: () => started.add('day'),
    startTask: () => started.add('story'),
    getCollection: () => ({
      getCurrentTask: () => story,
      isStarted: () => started.has('story'),
      isTold: started.has('day'),
      getCompletedTaskState: () => ({ day: 1, rewards: [gift] }),
    }),
  } as unknown as TaskMetaModule;
  const house = new HouseStory({
    scenarios,
    tasks,
    teller: { tell },
    userLevel: {
      hasLevelUp: () => hasLevelUp,
      resetState: () => void (hasLevelUp = false),
      getInfo: () => noLevel,
    },
    holdRewards: (rewards) => void held.push(...rewards),
    autosave: { save: async () => true },
    conversations: { load },
    offer: async (occasion) => played.push(occasion),
  });
  const run = scenarios.createRun();
  const play = async (parts: ReturnType<HouseStory['welcome']>) => {
    for (const [, part] of parts) await Promise.resolve(part(run)).catch(() => {});
    return played.splice(0);
  };
  return {
    load,
    rise: () => void (hasLevelUp = true),
    welcome: () => play(house.welcome(Promise.resolve())),
    held,
    afterTask: () => play(house.afterTask({ task }, run)),
    afterDay: () => play(house.afterTask({ task, isCompletedDay: true }, run)),
  };
}

test('the arrival and the beginning of a story are told once, the beginning of the first day until a task is done', async () => {
  const told: string[] = [];
  const tell = (name: string) => () => told.push(name);
  const { welcome } = open(0, tell);
  expect(await welcome()).toEqual(['hide-ui', 'show-ui', 'sync-ui', 'home']);
  await welcome();
  expect(told).toEqual(['game_start', 'start_day_1', 'story_start_2', 'start_day_1']);
});

test.each([
  ['all', 0, ['game_start', 'start_day_1', 'story_start_2']],
  ['after a task no longer what the day is about', 1, ['game_start', 'story_start_2']],
])(
  'if the texts of the arrival are late, it is told once at the next visit: %s',
  async (_, done, expected) => {
    const told: string[] = [];
    const { load, welcome } = open(done, (name) => () => told.push(name));
    load.mockRejectedValueOnce(new Error('No network'));
    expect(await welcome()).toEqual(['hide-ui', 'show-ui', 'sync-ui', 'home']);
    expect(told).toEqual([]);
    await welcome();
    expect(told).toEqual(expected);
    told.length = 0;
    await welcome();
    expect(told).not.toContain('game_start');
  },
);

test('after the last day no other one begins, and the player gets a message', async () => {
  const told: string[] = [];
  const { afterDay } = open(0, (name) => () => told.push(name), false);
  expect((await afterDay()).at(-1)).toBe('end');
  expect(told).not.toContain('start_day_1');
});

test('the end of a day is told in one go, even if its last task has brought a new level', async () => {
  const { rise, afterDay } = open(4, () => () => {});
  rise();
  expect((await afterDay()).at(-1)).toBe('day');
});

test('the interface leaves only once for a task and the story that begins with it', async () => {
  const told: string[] = [];
  const { afterTask } = open(3, (name) => () => told.push(name));
  const steps = await afterTask();
  expect(told).toEqual(['replace_object', 'story_start_2']);
  expect(steps.filter((step) => step === 'hide-ui')).toHaveLength(1);
});

test('the counters leave out the rewards of a day until they are celebrated', async () => {
  const { afterDay, held } = open(4, () => () => {});
  const day = afterDay();
  expect(held).toEqual([gift]);
  await day;
  expect(held).toEqual([]);
});

test('a level that was not celebrated because the game was killed is celebrated once at the next visit', async () => {
  const { rise, welcome } = open(1, () => () => {});
  rise();
  const celebrated = async () => (await welcome()).filter((step) => step === 'action').length;
  expect(await celebrated()).toBeGreaterThan(0);
  expect(await celebrated()).toBe(0);
});
