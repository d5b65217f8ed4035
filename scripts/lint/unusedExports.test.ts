import { readFileSync } from 'node:fs';
import path from 'node:path';
import { expect, it } from 'vitest';
import { unusedExports } from './unusedExports';

const ROOT = path.join(import.meta.dirname, '../..');

it('tells in DEVELOPERS.md what everything without a user waits for, and keeps nobody there who has one', () => {
  const [, list = ''] = readFileSync(path.join(ROOT, 'DEVELOPERS.md'), 'utf8').split(
    '\n## Built, and waiting\n',
  );
  const named = list
    .split('\n')
    .flatMap((row) => row.split('|').at(-2) ?? [])
    .flatMap((cell) => cell.match(/\w+(?=`)/g) ?? []);
  expect(unusedExports(ROOT)).toEqual(named.sort());
});
