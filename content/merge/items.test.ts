import { expect, test } from 'vitest';
import { getEntityInfo } from '#game/player/getEntityInfo';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { pictures } from './images/pictures';

test('no two items look alike: a player merges by the eye', () => {
  const looks = new Map<string, string>();
  const twins = Object.entries(pictures).flatMap(([name, picture]) => {
    const look = JSON.stringify(picture);
    const twin = looks.get(look);
    looks.set(look, name);
    return twin ? [[twin, name]] : [];
  });
  expect(twins).toEqual([]);
});

test('every item of the board has a picture', () => {
  const missing = Object.keys(MergeEntityConfig).filter(
    (type) => !(`entities/${getEntityInfo(type)?.line}/${type}` in pictures),
  );
  expect(missing).toEqual([]);
});
