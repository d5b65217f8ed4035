import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { readPage } from './readPage';
import type { Page } from './story';

const PAGES = path.join(import.meta.dirname, 'pages');

const read = (file: string): Page => readPage(readFileSync(path.join(PAGES, file), 'utf8'), file);

export const pages: readonly Page[] = readdirSync(PAGES)
  .filter((file) => /^\d+\.txt$/.test(file))
  .sort()
  .map(read);

/** The tasks that are paid with a piece from the board. */
export const { tasks: stories } = read('stories.txt');
