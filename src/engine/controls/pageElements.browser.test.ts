import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { Sprite } from '../drawing/Sprite';
import { engine } from '../engine';
import { input } from '../input/input';
import { finger } from '../testing/finger';
import { block, openPicture } from '../testing/picture';
import { EditBox } from './EditBox';
import { WebView } from './WebView';

const world = openPicture();

test('an edit box lies over its node and goes with it', async () => {
  const window = block(world.root, 0xffffff, { x: 100, y: 150, scale: 0.5, opacity: 102 });
  const node = block(window, 0xffffff, { width: 160, height: 40, y: 100 });
  node.addComponent(EditBox, { string: 'Anna' });
  const element = () => document.querySelector<HTMLInputElement>('input');
  const place = () => {
    const canvas = engine.renderer!.canvas.getBoundingClientRect();
    const { left, bottom, width, height } = element()!.getBoundingClientRect();
    return [left - canvas.left, canvas.bottom - bottom, width, height];
  };
  expect([element()!.value, element()!.style.opacity]).toEqual(['Anna', '0.4']);
  expect(place()).toEqual([60, 190, 80, 20]);
  window.y -= 50;
  await engine.step(0.1);
  expect(place()).toEqual([60, 140, 80, 20]);
  window.active = false;
  expect(element()).toBeNull();
});

test('the player taps an edit box, types and ends', async () => {
  const node = block(world.root, 0xffffff, { x: 100, y: 150, width: 160, height: 40 });
  const placeholder = node.addComponent(Sprite);
  const placeholderLabel = Object.assign(placeholder, { string: 'Name' });
  const told: string[] = [];
  const tell = (name: string) => [() => told.push(name)];
  const box = node.addComponent(EditBox, {
    placeholderLabel,
    maxLength: 3,
    began: tell('began'),
    ended: tell('ended'),
    returned: tell('returned'),
  });
  const key = vi.fn();
  const leave = input.onKey(key);
  expect(placeholder.enabled).toBe(true);
  await finger().tap({ x: 100, y: 150 });
  expect(told).toEqual(['began']);
  await userEvent.keyboard('Anna{Backspace}');
  expect([box.string, placeholder.enabled]).toEqual(['An', false]);
  await userEvent.keyboard('{Enter}');
  expect(told).toEqual(['began', 'ended', 'returned']);
  expect(key).not.toHaveBeenCalled();
  leave();

  box.focus();
  await finger().tap({ x: 100, y: 250 });
  box.focus();
  node.active = false;
  expect(told.slice(3)).toEqual(['began', 'ended', 'began', 'ended']);
});

test('a web view shows pages of the web, and nothing that runs as the game', () => {
  const node = block(world.root, 0xffffff);
  const view = node.addComponent(WebView);
  for (const url of ['javascript:alert(1)', 'data:text/html,hello', 'file:///etc/hosts', 'hello'])
    expect(() => (view.url = url)).toThrow();
  const frame = document.querySelector<HTMLIFrameElement>('iframe[sandbox]')!;
  for (const [url, isFree] of [
    ['http://localhost:1/terms', true],
    [`${location.origin}/licences.txt`, false],
  ] as const) {
    view.url = url;
    expect([frame.src, frame.sandbox.contains('allow-same-origin')]).toEqual([url, isFree]);
  }
});
