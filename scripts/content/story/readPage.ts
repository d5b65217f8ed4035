import { ownScenarios } from './scenarios';
import { CAST, EMOTIONS, type Icon, ICONS, type Line, type Page, type Speaker, type Task } from './story';

const SPEAKERS = Object.keys(CAST) as Speaker[];
const SCENARIOS = Object.keys(ownScenarios);

/** Who the lines below belong to: a page or one of its tasks. */
type Owner = Pick<Page, 'intro' | 'start'> & Pick<Task, 'before' | 'after'>;

/** A line without its margin, and where it stands: "12.txt:34". */
interface Row {
  readonly row: string;
  readonly place: string;
}

function find<T extends string>(list: readonly T[], word: string | undefined, { row, place }: Row): T {
  const found = list.find((known) => known === word);
  if (!found) throw new Error(`Not understood in ${place}, "${row}": ${word}`);
  return found;
}

/** "3" is a band of the economy, "=10" so many coins; anything else is the item that the story needs. */
function readPrice(text: string): Task['price'] {
  if (/^[1-5]$/.test(text)) return { band: Number(text) };
  return text.startsWith('=') ? { coins: Number(text.slice(1)) } : { piece: text };
}

/**
 * "4 | 2 | gardening | gate_ivy | =50 | Peel the ivy | Снять плющ": its number, the tasks that must be done before it,
 * the kind of work, the thing of the map that it changes ("@gate" only stands there), its price, its title, and the name
 * of a scenario if it has one of its own.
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
 * Reads a page of the list. At the margin stand what is known of the page, its tasks, and the headings of its own
 * talk; two blanks in, the headings of a task's talk and the speakers; four blanks in, what is said, first in English
 * and then in Russian. What is not understood is named with its file and line.
 */
export function readPage(text: string, file: string): Page {
  const page: Page = { page: 0, title: { en: '', ru: '' }, zone: '', plot: '', tasks: [] };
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
    else if (word === 'zone' || word === 'plot') page[word] = rest;
    else {
      find(['page'], word, { row, place });
      const [number, en = '', ru = ''] = rest.split('|').map((cell) => cell.trim());
      page.page = Number(number);
      page.title = { en, ru };
    }
  }
  return page;
}
