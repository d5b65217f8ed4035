import { coinsAfter, pricesOf, rewardsOf, rewardsOfPage, STORY_REWARDS } from './economy';
import { pages, stories } from './readStory';
import { scenarioOf, scenarios, startOf } from './scenarios';
import type { Line, Page, Talk, Task, Wording } from './story';

/** The documents by their path in `content`. */
type Files = Record<string, object>;
type Texts = Record<string, Wording>;

const LANGUAGES = ['en', 'ru'] as const;

const inLanguage = (texts: Texts, language: keyof Wording) =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, text[language]]));

/**
 * Returns a conversation in the format that the game reads, and adds its lines to the texts. Mirta is on the left side,
 * or else the first speaker.
 */
function conversation(id: string, lines: readonly Line[], texts: Texts): object {
  const host = lines.find(({ speaker }) => speaker === 'mirta')?.speaker ?? lines[0]!.speaker;
  return {
    id,
    skippable: true,
    dialogs: lines.map(({ speaker, emotion, en, ru }, index) => {
      const translation = `${id}_${index + 1}`;
      texts[translation] = { en, ru };
      const position = speaker === host ? 'left' : 'right';
      return { translation, speaker, characters: { [speaker]: { emotion, position } } };
    }),
  };
}

const conversationsOf = (id: string, { before, after }: Talk, texts: Texts): object[] =>
  [before, after]
    .filter((lines) => lines !== undefined)
    .map((lines, index) => conversation(`${id}_${index + 1}`, lines, texts));

/** Returns the files with the titles and conversations of some tasks. */
function textFiles(where: string, tasks: readonly Task[], texts: Texts): Files {
  const titles = Object.fromEntries(tasks.map(({ id, title }) => [id, title]));
  return Object.fromEntries(
    LANGUAGES.map((language) => [
      `i18n/${where}/${language}`,
      { tasks: inLanguage(titles, language), dialogs: inLanguage(texts, language) },
    ]),
  );
}

/** Returns the files with a conversation that does not belong to a task. */
function talkFiles(name: string, lines: readonly Line[] = []): Files {
  const texts: Texts = {};
  const talk = lines.length ? [conversation(name, lines, texts)] : [];
  return {
    [`common/conversations/${name}`]: talk,
    ...Object.fromEntries(
      LANGUAGES.map((language) => [`i18n/conversations/${name}/${language}`, inLanguage(texts, language)]),
    ),
  };
}

const allTasks = [...pages.flatMap(({ tasks }) => tasks), ...stories];

/**
 * Returns the number of the object's look after the task. An object begins with look 1, and each of its tasks changes
 * it to the next one.
 */
const lookAfter = ({ id, object }: Task): number =>
  2 + allTasks.filter((task) => task.object === object).findIndex((task) => task.id === id);

/**
 * The former places of what is elsewhere when an object gets a look: it was carried there, or lent again. They get their
 * next look, which is empty if none is drawn.
 */
const FORMER_PLACES: Readonly<Record<string, string>> = {
  'sphinx 2': 'sphinx_paws',
  'gate_sign 3': 'returns_ladder',
  'coach_shelves 2': 'coach_delivery',
  'library_cushions 2': 'greenhouse_stove',
  'pier_bell 2': 'shore_bottle',
  'music_violin 2': 'returns_violin',
  'stage_boards 2': 'feast_stage',
  'feast_glasses 2': 'hall_counter',
  'two_glasses 2': 'feast_glasses',
};

for (const [look, former] of Object.entries(FORMER_PLACES)) {
  const isLook = allTasks.some((task) => `${task.object} ${lookAfter(task)}` === look);
  if (!isLook || !allTasks.some(({ object }) => object === former))
    throw new Error(`Not a look and a former place: ${look}, ${former}`);
}

function statesAfter(task: Task, object: string): object[] {
  const former = FORMER_PLACES[`${object} ${lookAfter(task)}`];
  const looks = 1 + allTasks.filter((other) => other.object === former).length;
  return [
    { entityId: object, entityState: lookAfter(task) },
    ...(former ? [{ entityId: former, entityState: looks + 1 }] : []),
  ];
}

function record(task: Task, price: object, rewards: readonly object[]): object {
  const { id, parents, icon, object, place } = task;
  return {
    id,
    parentIds: parents,
    icon,
    price: [price],
    rewards,
    scenario: scenarioOf(task),
    entities: object ? statesAfter(task, object) : [{ location: place }],
  };
}

function pageFiles({ page, tasks, start }: Page): Files {
  const prices = pricesOf(page, tasks);
  const texts: Texts = {};
  const talks = tasks.map((task) => [task.id, conversationsOf(`task_${task.id}`, task, texts)] as const);
  return {
    [`tasks/days/${page}`]: {
      version: '1.0',
      day: page,
      remainingCoins: coinsAfter(page),
      tasks: tasks.map((task, index) =>
        record(task, { type: 'resources', name: 'coin', amount: prices[index]! }, rewardsOf(task.id)),
      ),
      rewards: rewardsOfPage(page),
      ...(page === pages.length && { isStoryEnd: true }),
    },
    [`tasks/conversations/${page}`]: Object.fromEntries(talks.filter(([, talk]) => talk.length)),
    ...textFiles(`tasks/${page}`, tasks, texts),
    ...talkFiles(`start_day_${page}`, start),
  };
}

function pieceFiles(): Files {
  const files: Files = {};
  const talks = stories.map((story) => {
    const texts: Texts = {};
    const talk = conversationsOf(`story_${story.id}`, { after: story.after }, texts);
    Object.assign(files, textFiles(`entity-tasks/${story.id}`, [story], texts));
    const start = startOf(story);
    if (start) Object.assign(files, talkFiles(start, story.before));
    return [story.id, talk] as const;
  });
  return {
    ...files,
    'tasks/entity/conversations': Object.fromEntries(talks),
    'tasks/entity/tasks': stories.map((story) => ({
      ...record(
        // The first conversation belongs to the scenario at the beginning of the story.
        { ...story, before: undefined },
        { type: 'meta', name: 'piece' in story.price ? story.price.piece : '' },
        STORY_REWARDS,
      ),
      scenarioStart: startOf(story),
    })),
  };
}

/** Returns all files of the story: days, titles, conversations and scenarios. */
export const storyFiles = (): Files => ({
  ...Object.fromEntries(pages.flatMap((page) => Object.entries(pageFiles(page)))),
  ...pieceFiles(),
  ...talkFiles('game_start', pages[0]!.intro),
  'tasks/scenarios/scenarios': scenarios(pages, stories),
});
