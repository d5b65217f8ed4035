import { coinsAfter, coinsOfPage, pricesOf } from '../economy';
import type { Line, Page, Task } from '../story';

const LONGEST_LINE = 90;
const LONGEST_TITLE = 42;
const MOST_LOOKS = 8;

/**
 * The tasks to which the program, the map and the statistics refer, with their objects. These numbers must not change.
 */
const fixedObjects: Readonly<Record<number, string>> = {
  24: 'fountain',
  38: 'front_door',
  87: 'museum_rope',
};
const linesOf = ({ before = [], after = [] }: Task): Line[] => [...before, ...after];

/** Returns all tasks of the same page that must be done before a task. */
function ancestorsOf(task: Task, tasks: readonly Task[]): Set<number> {
  const parents = tasks.filter(({ id }) => task.parents.includes(id));
  return new Set(parents.flatMap((parent) => [parent.id, ...ancestorsOf(parent, tasks)]));
}

function* checkLine({ en, ru, speaker }: Line): Iterable<string> {
  for (const text of [en, ru]) {
    if (!text) yield `${speaker} says nothing in one language: ${en}`;
    if (text.length > LONGEST_LINE) yield `Too long by ${text.length - LONGEST_LINE}: ${text}`;
    if (/\{\{(?!userName\}\})|\$/.test(text)) yield `Reads like a placeholder: ${text}`;
  }
}

function* checkPage({ page, tasks, intro = [], start = [] }: Page): Iterable<string> {
  if (tasks.length < 5 || tasks.length > 15) yield `Page ${page} has ${tasks.length} tasks`;
  const last = tasks.at(-1)!;
  if (ancestorsOf(last, tasks).size !== tasks.length - 1)
    yield `Page ${page} does not end with task ${last.id}`;
  if (pricesOf(page, tasks).some((price) => price < 10)) yield `Page ${page} has a price below 10`;
  for (const task of tasks) {
    const ancestors = ancestorsOf(task, tasks);
    if (task.parents.some((id) => id >= task.id || !tasks.some((other) => other.id === id)))
      yield `Task ${task.id} has a parent that does not come before it on its page`;
    const same = tasks.filter(({ id, object }) => id < task.id && object && object === task.object);
    if (same.some(({ id }) => !ancestors.has(id)))
      yield `Task ${task.id} may come before another of ${task.object}`;
  }
  for (const line of [...intro, ...start, ...tasks.flatMap(linesOf)]) yield* checkLine(line);
}

/** Finds conversations without lines, which would never close. */
function* checkTalk(talks: Record<string, Line[] | undefined>, where: string): Iterable<string> {
  for (const [heading, lines] of Object.entries(talks))
    if (lines?.length === 0) yield `Nobody speaks under "${heading}" of ${where}`;
}

/** Returns the errors in the data of the story. */
export function* check(pages: readonly Page[], stories: readonly Task[]): Iterable<string> {
  const tasks = pages.flatMap((page) => page.tasks);
  for (const page of pages) yield* checkPage(page);
  for (const { page, intro, start } of pages) yield* checkTalk({ intro, start }, `page ${page}`);
  for (const { id, before, after } of [...tasks, ...stories])
    yield* checkTalk({ before, after }, `task ${id}`);
  for (const line of stories.flatMap(linesOf)) yield* checkLine(line);
  // All tasks after it are misnumbered, too.
  const misnumbered = tasks.findIndex(({ id }, index) => id !== index + 1);
  if (misnumbered >= 0) yield `Task ${misnumbered + 1} is numbered ${tasks[misnumbered]!.id}`;
  if (tasks.length !== 444) yield `There are ${tasks.length} tasks`;
  if (coinsAfter(1) !== 44648 || coinsOfPage(38) !== 1880) yield `The pages cost ${coinsAfter(1)} coins`;

  const titles = new Map<string, number>();
  for (const { id, title } of [...tasks, ...stories])
    for (const text of [title.en, title.ru]) {
      if (text.length > LONGEST_TITLE)
        yield `Title ${id} is too long by ${text.length - LONGEST_TITLE}: ${text}`;
      if (titles.has(text)) yield `Tasks ${titles.get(text)} and ${id} have one title: ${text}`;
      titles.set(text, id);
    }

  const looks = new Map<string, number>();
  for (const { object } of tasks) if (object) looks.set(object, (looks.get(object) ?? 1) + 1);
  for (const [object, count] of looks) if (count > MOST_LOOKS) yield `${object} has ${count} looks`;
  for (const [id, place] of Object.entries(fixedObjects))
    if (tasks[Number(id) - 1]?.place !== place) yield `Task ${id} should be about ${place}`;
}
