import { afterEach, expect, test, vi } from 'vitest';
import { system } from './system';

afterEach(() => vi.restoreAllMocks());

test('a page opens without a way back to the game', () => {
  const page = { opener: window } as Window;
  const open = vi.spyOn(window, 'open').mockReturnValue(page);
  system.openUrl('https://example.org/terms');
  expect(open).toHaveBeenCalledWith('https://example.org/terms', '_blank');
  expect(page.opener).toBeNull();
});

test.each(['javascript:alert(1)', 'data:text/html,hello', 'market://details?id=game', 'no address'])(
  'a desktop browser does not open %s',
  (address) => {
    const open = vi.spyOn(window, 'open');
    expect(() => system.openUrl(address)).toThrow();
    expect(open).not.toHaveBeenCalled();
  },
);

test('a blocked page is an error, so that the next address can be tried', () => {
  vi.spyOn(window, 'open').mockReturnValue(null);
  expect(() => system.openUrl('https://example.org')).toThrow('Cannot open');
});

test.each([[['a.json', 'b.json']], [[]]])('a file dialogue brings what is chosen: %j', async (names) => {
  const chosen = new DataTransfer();
  for (const name of names) chosen.items.add(new File([], name));
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    this.files = chosen.files;
    this.dispatchEvent(new Event(names.length > 0 ? 'change' : 'cancel'));
  });
  expect((await system.pickFiles()).map(({ name }) => name)).toEqual(names);
  expect((await system.pickFile())?.name).toBe(names[0]);
  expect(document.querySelector('input[type=file]')).toBeNull();
});

test('listeners hear that the page hides and shows, until they leave', () => {
  const seen: string[] = [];
  const leave = system.on('hide', () => seen.push('hide'));
  system.on('show', () => seen.push('show'));
  const hidden = vi.spyOn(document, 'hidden', 'get');
  const turn = (value: boolean) => {
    hidden.mockReturnValue(value);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  turn(true);
  turn(false);
  // "Back" has woken the page.
  window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  leave();
  turn(true);
  expect(seen).toEqual(['hide', 'show', 'show']);
});
