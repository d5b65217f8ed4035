import { ownScenarios } from './scenarios';
import {
  EMOTIONS,
  type Icon,
  ICONS,
  type Line,
  type Page,
  type Speaker,
  speakerNames,
  type Task,
} from './story';

const SPEAKERS = Object.keys(speakerNames) as Speaker[];
const SCENARIOS = Object.keys(ownScenarios);

/** The page or the task that the following lines belong to. */
type Owner = Pick<Page, 'intro' | 'start'> & Pick<Task, 'before' | 'after'>;

/** A line without its indentation, and its place, such as "12.txt:34". */
interface Row {
  readonly row: string;
  readonly place: string;
}

function find<T extends string>(list: readonly T[], word: string | undefined, { row, place }: Row): T {
  const found = list.find((known) => known === word);
  if (!found) throw new Error(`Not understood in ${place}, "${row}": ${word}`);
  return found;
}

/**
 * Reads a price: "3" is a band of the economy, "=10" is a number of coins, and anything else is the item that the story
 * needs.
 */
function readPrice(text: string): Task['price'] {
  if (/^[1-5]$/.test(text)) return { band: Number(text) };
  return text.startsWith('=') ? { coins: Number(text.slice(1)) } : { piece: text };
}

/**
 * Reads a task such as "4 | 2 | gardening | gate_ivy | =50 | Peel the ivy | Снять плющ". The cells are its number, the
 * tasks that must be done before it, the kind of work, the object that it changes (with "@gate" it is only placed
 * there), its price, its title in both languages, and the name of its scenario if it has one of its own.
 */
function readTask(line: Row): Task {
  const cells = line.row.split('|').map((cell) => cell.trim());
  const [id, parents = '-', icon, thing = '', price = '', en = '', ru = '', scenario] = cells;
  const place = thing.replace(/^@/, '');
  return {
    id: Number(id),
    parents: parents === '-' ? [] : parents.split(',').map(Number),
    icon: find<Icon>(ICONS, icon, line),
    place,
    ...(place === thing && { object: thing }),
    price: readPrice(price),
    title: { en, ru },
    ...(scenario && { scenario: find(SCENARIOS, scenario, line) }),
  };
}

function readSpeaker(line: Row): Line {
  const [speaker, emotion] = line.row.split(' ');
  return { speaker: find(SPEAKERS, speaker, line), emotion: find(EMOTIONS, emotion, line), en: '', ru: '' };
}

/**
 * Reads a page of the story. Lines without indentation contain the data of the page, its tasks, and the headings of the
 * page's conversations. Two blanks are before the headings of a task's conversations and before the names of speakers.
 * Four blanks are before each text, first in English and then in Russian. An error contains the file and the line.
 */
export function readPage(text: string, file: string): Page {
  const page: Page = { page: 0, title: { en: '', ru: '' }, zone: '', place: '', plot: '', tasks: [] };
  let owner: Owner = page;
  let lines: Line[] = [];

  for (const [index, line] of text.split('\n').entries()) {
    const row = line.trim();
    const place = `${file}:${index + 1}`;
    const word = row.split(' ', 1)[0]!;
    const rest = row.slice(word.length).trim();
    if (!row || word === '#') continue;
    if (line.startsWith('    ')) {
      const said = lines.at(-1);
      if (!said) throw new Error(`Nobody says in ${place}: ${row}`);
      said[said.en ? 'ru' : 'en'] = row;
    } else if (row === 'before' || row === 'after') owner[row] = lines = [];
    else if (line.startsWith('  ')) lines.push(readSpeaker({ row, place }));
    else if (row === 'intro' || row === 'start') owner[row] = lines = [];
    else if (/^\d/.test(row)) page.tasks.push((owner = readTask({ row, place })));
    else if (word === 'zone' || word === 'place' || word === 'plot') page[word] = rest;
    else {
      find(['page'], word, { row, place });
      const [number, en = '', ru = ''] = rest.split('|').map((cell) => cell.trim());
      page.page = Number(number);
      page.title = { en, ru };
    }
  }
  page.place ||= page.tasks[0]?.place ?? '';
  return page;
}
