import { expect, test } from 'vitest';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import { SequenceAnimationCreator } from '#board/view/creators/SequenceAnimationCreator';
import { frames } from '#engine/frames';
import { passTime } from '#engine/testing/passTime';
import { ActionAnimationCreator } from './ActionAnimationCreator';

test('a sequence creates all animations at once, plays its stages one after another, and does not wait for actions', async () => {
  const log: string[] = [];
  const lasting = (name: string, seconds: number) => ({
    create: () => {
      log.push(`make ${name}`);
      return new FunctionAnimation(async () => {
        log.push(name);
        await frames.pause(seconds);
      });
    },
  });
  const acting = (name: string) => ({
    run: () => {
      log.push(name);
      return new Promise(() => {});
    },
  });
  const sequence = new SequenceAnimationCreator<{ action?: ReturnType<typeof acting> }>([
    [lasting('a', 0.1), lasting('b', 0.3)],
    {
      creators: [lasting('c', 5), new ActionAnimationCreator({ action: acting('close'), delay: 0.5 })],
      async: true,
    },
    [lasting('d', 0)],
  ]);
  void sequence.create({ action: acting('buy') }).run();
  expect(log.splice(0)).toEqual(['make a', 'make b', 'make c', 'make d']);
  await passTime(0.2);
  expect(log.splice(0)).toEqual(['a', 'b']);
  await passTime(0.4);
  expect(log.splice(0)).toEqual(['c']);
  await passTime(0.4);
  expect(log).toEqual(['buy', 'd']);
});
