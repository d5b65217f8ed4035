import { afterEach, expect, test, vi } from 'vitest';
import { input } from '#engine/input/input';
import { child, testRoot } from '#engine/testing/world';
import { time } from '#system/time';
import { KeyboardControllerComponent } from './KeyboardControllerComponent';

afterEach(() => time.setNow(null));

test('a key that leaves the scene counts once in a third of a second, and nobody else gets it', () => {
  const end = vi.fn();
  const onKey = vi.spyOn(input, 'onKey').mockReturnValue(end);
  const node = child(testRoot(), 'Canvas');
  const { events } = node.addComponent(KeyboardControllerComponent);
  const log: unknown[] = [];
  events.on('KEY_DOWN_EVENT', ({ key }: { key: string }) => log.push(key));
  events.on('KEY_EXIT_EVENT', () => log.push('exit'));
  const stop = vi.fn();
  const presses = [
    ['Back', 0],
    ['Back', 100],
    ['Escape', 299],
    ['a', 300],
    ['Backspace', 600],
  ] as const;
  for (const [key, ms] of presses) {
    time.setNow(ms);
    onKey.mock.lastCall![0]({ key, stop });
  }
  expect([log, stop.mock.calls.length]).toEqual([['Back', 'exit', 'a', 'Backspace', 'exit'], 5]);
  node.destroy();
  expect(end).toHaveBeenCalledOnce();
});
