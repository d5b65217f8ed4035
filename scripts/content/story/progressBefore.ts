import { Scenario } from '#framework/scenarios/Scenario';
import { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { ObjectMetaModule } from '#game/house/modules/ObjectMetaModule';
import { pageSteps } from '#game/house/story/pageSteps';
import { MapPointResolver, type StoryContext } from '#game/house/story/StoryContext';
import { StoryTeller } from '#game/house/story/StoryTeller';
import { AdventureTask, TypeTask } from '#game/house/tasks/AdventureTask';
import { readDay, readStories } from '#game/house/tasks/readTasks';
import type { TaskScenario } from '#game/house/tasks/TaskConfig';
import type { Conversation } from '#game/people/conversations/ConversationProvider';
import { UserLevelConfig } from '#game/rewards/levels/UserLevelConfig';
import { coinsOfPage } from './economy';
import { onMap } from './onMap';
import { pages } from './readStory';
import { storyFiles } from './storyFiles';

const EXPERIENCE = 15;
const nothingDue = { levelUp: () => false, dayReward: () => false, moneyDashReward: () => false };

const files = storyFiles();
const scenarios = files['tasks/scenarios/scenarios'] as Record<string, TaskScenario>;
const daily = pages.flatMap(({ page }) => readDay(files[`tasks/days/${page}`]).tasks);
const stories = readStories(files['tasks/entity/tasks']);

function getConversation(context: StoryContext, index: number): Conversation | null {
  if (!(context instanceof AdventureTask))
    return (files[`common/conversations/${context}`] as Conversation[])[index] ?? null;
  const file = context.type === TypeTask.MetaEntity ? 'entity/conversations' : `conversations/${context.day}`;
  return (files[`tasks/${file}`] as Record<number, Conversation[]>)[context.id]?.[index] ?? null;
}

/** Returns the places to which the pages have moved people, as the game saves them. */
function move(done: readonly AdventureTask[]): ObjectMetaModule {
  const objects = new ObjectMetaModule();
  const run = new ScenarioRun(new BackdropManager());
  let next: AdventureTask | undefined;
  const points = new MapPointResolver({
    hasPoint: ({ path, target }) => onMap.has(`${path} ${target}`),
    getNextTask: () => next,
    getView: () => objects.getObject('camera')?.point,
  });
  const teller = new StoryTeller({
    objects: { get: () => objects },
    // The teller only saves places, and plays nothing.
    scenarios: { createScenario: () => new Scenario([], run) },
    getStored: () => null,
    getPage: (name) => scenarios[name] ?? null,
    steps: pageSteps({ points, conversations: { getConversation }, due: nothingDue }),
  });
  const begin = (name: string | undefined) => name && teller.tell(name, name, run);

  begin('game_start');
  let day: number | undefined;
  for (const task of done) {
    if (task.type === TypeTask.MetaEntity) begin(task.scenarioStart);
    else if (task.day !== day) begin(`start_day_${(day = task.day)}`);
    next = daily.find(({ id }) => !done.some((other) => other.id === id && other.id <= task.id));
    teller.tell(task.scenario ?? 'replace_object', task, run, 'replace_object');
  }
  return objects;
}

/** Converts the experience of this many tasks to a level and the remaining experience. */
function rise(tasks: number): { level: number; experience: number } {
  let [level, experience] = [1, tasks * EXPERIENCE];
  for (
    let step = UserLevelConfig[level];
    step && experience >= step.experience;
    step = UserLevelConfig[++level]
  )
    experience -= step.experience;
  return { level, experience };
}

/**
 * Returns the progress of a player who has done everything before a page, or before one of its tasks, and can pay for
 * it. It has the format of a progress file, which the backend accepts by `PUT /progress/import`.
 */
export function progressBefore(page: number, task?: number): Record<string, unknown> {
  if (page < 1 || page > pages.length + 1) throw new Error(`No such page: ${page}`);
  const first = task ?? pages[page - 1]?.tasks[0]?.id ?? Infinity;
  // Each story is told as soon as it is available.
  const done = daily
    .filter(({ id }) => id < first)
    .flatMap((task) => [task, ...stories.filter(({ parentIds }) => parentIds.includes(task.id))]);
  const told = done.filter(({ type }) => type === TypeTask.MetaEntity).length;
  const ids = done.filter(({ day }) => day === page).map(({ id }) => id);
  const amounts = { coin: coinsOfPage(page), ...rise(done.length) };
  return {
    'user.items': Object.entries(amounts).map(([name, amount]) => ({ spec: 'resources', name, amount })),
    'meta.common.tasks': {
      base: { day: page, isStarted: ids.length > 0, ids },
      delivery: { id: told + 1 },
    },
    'meta.common.map': Object.fromEntries(done.flatMap((task) => Object.entries(task.entityStates))),
    'meta.common.object': move(done).serialize(),
  };
}
