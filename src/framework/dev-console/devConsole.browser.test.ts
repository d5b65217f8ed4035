import { afterEach, expect, test, vi } from 'vitest';
import { WAIT } from '#system/testing/wait';
import { DevConsole } from './DevConsole';
import { ActionDevConsoleCommand, InputCallbackDevConsoleCommand } from './DevConsoleCommand';
import type { MenuItems } from './MenuItem';
import { showDevConsole } from './showDevConsole';

afterEach(() => document.body.replaceChildren());

const open = (items: MenuItems, debug: unknown = true) => {
  showDevConsole(new DevConsole({ getValue: () => debug }, items));
  document.querySelector('button')?.click();
};
const panel = () => document.querySelector('aside')?.shadowRoot;
const buttons = () => [...(panel()?.querySelectorAll<HTMLElement>('main:not([hidden]) button') ?? [])];
const titles = () => buttons().map((button) => button.textContent);
const tap = (title: string) =>
  buttons()
    .find((button) => button.textContent === title)
    ?.click();

test('menus open from each other; those that hold nothing are not shown', () => {
  let rewards = 0;
  const items: MenuItems = {
    nothing: { title: 'nothing', items: { generate: () => ({}) } },
    idle: { title: 'idle' },
    daily: {
      title: 'daily',
      items: {
        rewards: {
          title: 'rewards',
          items: { generate: () => ({ [`reward${++rewards}`]: { title: 'reward' } }) },
        },
      },
    },
  };
  open(items);
  expect(titles()).toEqual(['Close', 'Idle', 'Daily']);
  tap('Idle');
  tap('Daily');
  tap('Rewards');
  expect(titles()).toEqual(['Close', '< Back', 'Reward']);
  tap('< Back');
  expect(titles()).toEqual(['Close', '< Back', 'Rewards']);
  tap('< Back');
  expect(titles()).toEqual(['Close', 'Idle', 'Daily']);
});

test('a command may ask for a text, which the tester may refuse', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const callback = vi.fn();
  open({
    ask: { title: 'ask', command: new InputCallbackDevConsoleCommand({ placeholder: 'Days', callback }) },
  });
  const press = (title: string) =>
    [...(panel()?.querySelectorAll('form button') ?? [])]
      .find((button) => button.textContent === title)
      ?.dispatchEvent(new MouseEvent('click', { cancelable: true, bubbles: true }));
  tap('Ask');
  expect(titles()).toEqual([]);
  press('Cancel');
  await vi.waitFor(() => expect(titles()).toEqual(['Close', 'Ask']), WAIT);
  tap('Ask');
  const input = panel()?.querySelector('input');
  if (input) input.value = '2';
  press('OK');
  await vi.waitFor(() => expect(callback.mock.calls).toEqual([['2', expect.anything()]]), WAIT);
  expect([titles(), warn.mock.calls.length]).toEqual([['Close', 'Ask'], 1]);
  warn.mockRestore();
});

test('a command that needs the screen finds it free', async () => {
  const call = vi.fn(async () => expect(panel()).toBeUndefined());
  const command = new ActionDevConsoleCommand({ actionManager: { call }, action: 'ShowLevelWindow' });
  open({ show: { title: 'show', command, closeBefore: true } });
  tap('Show');
  await vi.waitFor(() => expect(call).toHaveBeenCalledWith('ShowLevelWindow', undefined), WAIT);
});

test('players have no such menu, and nobody has an empty one', () => {
  open({ idle: { title: 'idle' } }, null);
  open({});
  expect(document.body.childElementCount).toBe(0);
});
