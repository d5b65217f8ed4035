import { readFileSync } from 'node:fs';
import path from 'node:path';
import { expect, it } from 'vitest';
import { unusedExports } from './unusedExports';

const ROOT = path.join(import.meta.dirname, '../..');

it('tells in docs/waiting.md what everything without a user waits for, and keeps nobody there who has one', () => {
  const named = readFileSync(path.join(ROOT, 'docs/waiting.md'), 'utf8')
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
