// Makes sheets for people who have not seen the items, in the size of a phone:
// `npx tsx scripts/studies/guessSheets.ts DIR SEED`. `names.png` contains a hundred items to name, and `lines-1.png`
// and further files contain lines to put in order. `answers.txt` contains the answers.
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { seededRandom } from '#system/random';
import { itemNames, onFloor } from './itemTile';

const [out = '.', seed = 'a stranger'] = process.argv.slice(2);
mkdirSync(out, { recursive: true });
/** The shortest lines that are useful for this test. */
const SHORTEST = 5;
const LINES_PER_SHEET = 12;

const random = seededRandom(seed);
const shuffled = <T>(list: readonly T[]): T[] =>
  list
    .map((value) => ({ value, at: random() }))
    .sort((a, b) => a.at - b.at)
    .map(({ value }) => value);
const inRows = <T>(list: readonly T[], length: number): T[][] =>
  Array.from({ length: Math.ceil(list.length / length) }, (_, i) => list.slice(i * length, (i + 1) * length));

const hundred = inRows(shuffled(itemNames).slice(0, 100), 10);
await onFloor(path.join(out, 'names.png'), hundred);

const lineOf = (name: string): string => name.replace(/-\d+$/, '');
const lines = [...new Set(itemNames.map(lineOf))]
  .map((line) => shuffled(itemNames.filter((name) => lineOf(name) === line)))
  .filter(({ length }) => length >= SHORTEST);
const sheets = inRows(lines, LINES_PER_SHEET);
for (const [i, sheet] of sheets.entries()) await onFloor(path.join(out, `lines-${i + 1}.png`), sheet);

const answers = [...hundred, ...lines].map((row) => row.join(' '));
writeFileSync(path.join(out, 'answers.txt'), answers.join('\n'));
