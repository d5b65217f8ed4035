import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test } from 'vitest';
import { fingerprintOfModules } from './fingerprintOfModules';

const files = {
  'pictures.ts': `import type { Picture } from './Picture';
import {
  tree,
} from './trees';
import { readFileSync } from 'node:fs';
export const plan: Picture = tree(readFileSync(new URL('./plan.txt', import.meta.url)));`,
  'trees.ts': `/** Trees grow from 'seeds'. */
export * from './leaves';`,
  'leaves.ts': 'export const tree = String;',
  'plan.txt': '...T...',
  'Picture.ts': 'export type Picture = string;',
  'sounds.ts': 'export const sounds = {};',
};

test.each<[file: keyof typeof files, isPart: boolean]>([
  ['pictures.ts', true],
  ['leaves.ts', true],
  ['plan.txt', true],
  ['Picture.ts', false],
  ['sounds.ts', false],
])('after a change of %s, everything that imports it changes, too: %s', (file, isPart) => {
  const folder = mkdtempSync(path.join(tmpdir(), 'modules-'));
  try {
    for (const [name, text] of Object.entries(files)) writeFileSync(path.join(folder, name), text);
    const print = () => fingerprintOfModules(`${folder}/pictures.ts`);
    const before = print();
    writeFileSync(path.join(folder, file), `${files[file]} `);
    expect(print() !== before).toBe(isPart);
  } finally {
    rmSync(folder, { recursive: true });
  }
});
