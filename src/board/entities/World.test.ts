import { expect, test } from 'vitest';
import { TestBoard } from '../testing/TestBoard';
import { pushedState, setState } from './State';

test('states are replaced or gathered, and lists are gathered item by item', () => {
  const { world } = new TestBoard();
  const [place, news] = [setState<string>('place'), pushedState<string>(Symbol('news'))];
  world.setState(place, 'here');
  world.setState(place, 'there');
  world.pushState(news, ['a', 'b']);
  world.pushState(news, 'c');

  expect(world.getState(place)?.data).toBe('there');
  expect(world.pushed(news)).toEqual(['a', 'b', 'c']);
  expect([world.records(place), world.records(news)]).toEqual([['there'], ['a', 'b', 'c']]);
  expect(world.hasState([setState('none'), news])).toBe(true);
  expect(world.hasState([pushedState(Symbol('news'))])).toBe(false);
  expect(world.hasState([])).toBe(false);

  expect([
    world.getState(place, 'home')?.data,
    world.getState(setState<string>('new'), 'first')?.data,
  ]).toEqual(['there', 'first']);
  world.removeState(place);
  expect(world.getState(place)).toBeNull();
});

test('input opens again when every lock is off', () => {
  const { world } = new TestBoard();
  const isOpen = () => world.getComponent('input')!.enable;
  world.lockInput();
  world.lockInput();
  world.unlockInput();
  expect(isOpen()).toBe(false);
  world.unlockInput();
  expect(isOpen()).toBe(true);
  world.unlockInput();
  world.lockInput();
  expect(isOpen()).toBe(false);
});
