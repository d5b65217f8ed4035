import { readFileSync } from 'node:fs';
import path from 'node:path';
import { expect, it } from 'vitest';
import { unusedExports } from './unusedExports';

const ROOT = path.join(import.meta.dirname, '../..');
const SECTION = /^## Built, and waiting$.*?(?=^## )/ms;

it('tells in DEVELOPERS.md what everything without a user waits for, and keeps nobody there who has one', () => {
  const [section = ''] = SECTION.exec(readFileSync(path.join(ROOT, 'DEVELOPERS.md'), 'utf8')) ?? [];
  const named = section
    .split('\n')
    .filter((line) => line.startsWith('|'))
    .flatMap(
      (row) =>
        row
          .split('|')
          .at(-2)
          ?.match(/\w+(?=`)/g) ?? [],
    );
  expect(unusedExports(ROOT)).toEqual(named.sort());
});
