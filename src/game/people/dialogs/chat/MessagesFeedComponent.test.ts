import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { MessagesFeedComponent } from './MessagesFeedComponent';

test('messages are placed one below the other and move when one grows, and the feed grows with them', async () => {
  const feed = child(testRoot(), 'feed', { anchorY: 1 });
  feed.addComponent(MessagesFeedComponent);
  const pass = async () => {
    for (let i = 0; i < 60; i++) await engine.step(1 / 60);
    return Math.round(feed.height);
  };
  expect(await pass()).toBeCloseTo(45, -1);
  const first = child(feed, 'first', { height: 100 });
  const second = child(feed, 'second', { height: 80 });
  expect([first.y, second.y]).toEqual([0, -155]);
  await engine.step(1 / 60);
  expect(feed.height).toBeLessThan(200);
  expect(Math.abs((await pass()) - 335)).toBeLessThanOrEqual(1);
  first.height = 140;
  expect(second.y).toBe(-195);
  first.height = 20;
  await engine.step(1 / 60);
  expect(feed.height).toBe(255);
});
