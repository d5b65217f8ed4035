// All item lines at the size of a small phone, to be put in order by eye: `npx tsx scripts/studies/lineSheet.ts DIR`.
// `lines.png` has them in order, `shuffled.png` does not.
import path from 'node:path';
import sharp, { type OverlayOptions } from 'sharp';
import { seededRandom } from '#system/random';
import { itemNames, itemTile } from './itemTile';

const TILE = 48;
const CELL = 54;
const LINES_PER_COLUMN = 26;
const LONGEST = 14;

const out = process.argv[2] ?? '.';
const lines = new Map<string, string[]>();
for (const name of itemNames) {
  const line = name.replace(/-\d+$/, '');
  lines.set(line, [...(lines.get(line) ?? []), name]);
}
const long = [...lines.values()].filter(({ length }) => length > 2);

async function sheet(file: string, order: (line: readonly string[]) => readonly string[]): Promise<void> {
  const tiles = await Promise.all(
    long.flatMap((line, i) =>
      order(line).map(async (name, place): Promise<OverlayOptions> => ({
        input: await itemTile(name, TILE),
        left: 4 + (Math.floor(i / LINES_PER_COLUMN) * (LONGEST + 1) + place) * CELL,
        top: 4 + (i % LINES_PER_COLUMN) * CELL,
      })),
    ),
  );
  const columns = Math.ceil(long.length / LINES_PER_COLUMN);
  const width = columns * (LONGEST + 1) * CELL;
  const height = Math.min(long.length, LINES_PER_COLUMN) * CELL + 8;
  await sharp({ create: { width, height, channels: 3, background: '#fdf0d8' } })
    .composite(tiles)
    .png()
    .toFile(path.join(out, file));
}

const random = seededRandom('a stranger');
await sheet('lines.png', (line) => line);
await sheet('shuffled.png', (line) =>
  line
    .map((name) => ({ name, at: random() }))
    .sort((a, b) => a.at - b.at)
    .map(({ name }) => name),
);
