import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { pictures } from '#content/main/pictures';

test('the page shows the hills of the first scene before any file has arrived', () => {
  const page = readFileSync('index.html', 'utf8').replaceAll("'", '"').replaceAll('%23', '#');
  const [hills] = [pictures['start/background'] ?? []].flat();
  expect(page).toContain(hills!.svg);
});
