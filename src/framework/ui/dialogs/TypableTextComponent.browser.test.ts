import { expect, test, vi } from 'vitest';
import { Label } from '#engine/drawing/Label';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { TypableTextComponent } from './TypableTextComponent';

const TWENTY = 'abcdefghijklmnopqrst';

async function steps(count: number, rate = 60): Promise<void> {
  for (let i = 0; i < count; i++) await engine.step(1 / rate);
}

test('twenty letters take a second; hurried, the rest comes two a frame', async () => {
  const text = child(testRoot(), 'text').addComponent(TypableTextComponent);
  const label = text.node.need(Label);
  const done = vi.fn();
  void text.type(TWENTY).then(done);
  await steps(30);
  expect([label.string, text.isTyping()]).toEqual([TWENTY.slice(0, 10), true]);
  await steps(32);
  expect([label.string, text.isTyping(), done.mock.calls.length]).toEqual([TWENTY, false, 1]);

  text.skip();
  void text.type(TWENTY);
  await steps(6);
  expect(label.string).toBe('ab');
  text.skip();
  // The step that waits already ends first.
  await steps(3);
  const before = label.string.length;
  await steps(4);
  expect(label.string.length - before).toBe(8);

  void text.type('slowly again');
  await steps(2);
  expect(label.string).toBe('s');
});

test.each([60, 30, 24, 12])('at %i pictures a second, a letter comes as soon as elsewhere', async (rate) => {
  const text = child(testRoot(), 'text').addComponent(TypableTextComponent);
  void text.type(TWENTY.repeat(3));
  await steps(2 * rate, rate);
  expect(text.node.need(Label).string.length).toBeGreaterThanOrEqual(39);
  await steps(rate + 1, rate);
  expect(text.isTyping()).toBe(false);
});

test('measured letters have their final size from the first one on, and a short text after a long one is large again', async () => {
  const box = { width: 100, height: 30 };
  const measurer = child(testRoot(), 'measurer', box).addComponent(Label, { overflow: 'shrink' });
  const node = child(testRoot(), 'text', box);
  const label = node.addComponent(Label, { fontSize: 30, overflow: 'clamp' });
  const text = node.addComponent(TypableTextComponent, { measurer });
  void text.type('a text that is too long for its box');
  const size = label.fontSize;
  expect(size).toBeLessThan(30);
  await steps(40);
  expect(label.fontSize).toBe(size);
  void text.type('a');
  expect(label.fontSize).toBe(30);
});
