import { expect, test } from 'vitest';
import { TestBoard } from '../testing/TestBoard';
import { pushedState, setState } from './State';

test('a set state replaces the one before, a pushed state collects all records', () => {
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

test('the board accepts input again when every lock is removed', () => {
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
