import { afterEach, expect, test, vi } from 'vitest';
import { WAIT } from '#system/testing/wait';

const frame = document.createElement('iframe');
afterEach(() => frame.remove());

/** Opens the game's page with another first module. `before` runs earlier than all of the page's own code. */
async function open(module: string, before = ''): Promise<HTMLDialogElement> {
  const page = await (await fetch('/index.html')).text();
  const [script = ''] = /<script type="module" src="\/src\/game\/app\/main\.ts.*?<\/script>/.exec(page) ?? [];
  expect(script).not.toBe('');
  const changed = page.replace(script, `<script type="module"${module}</script>`);
  frame.srcdoc = changed.replace('<head>', `<head><script>${before}</script>`);
  document.body.append(frame);
  await new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }));
  return frame.contentDocument!.querySelector('dialog')!;
}

test.each([
  ['the first file does not come', 'No Connection', ' src="/no/such/file.ts">', ''],
  ['the start fails later', 'No Connection', '>throw new Error("Asset could not be loaded")', ''],
  ['the browser is too old', "Can't Open the Game", '>[].at(0)', 'delete Array.prototype.at'],
])('the page says so when %s, and offers a new try', async (_, title, module, before) => {
  const trouble = await open(module, before);
  await vi.waitUntil(() => trouble.open, WAIT);
  expect(trouble.querySelector('h1')!.textContent).toBe(title);
  expect(trouble.querySelector('button')!.checkVisibility()).toBe(true);
});

test('the page shows no message while the game is loading', async () => {
  const trouble = await open('>');
  expect([trouble.open, trouble.checkVisibility()]).toEqual([false, false]);
});

test('browsers that lack newer methods get them from the page', async () => {
  const calls = {
    findLast: [(value: number) => value > 1],
    findLastIndex: [(value: number, i: number) => value === 1 && i < 3],
    toReversed: [],
    toSorted: [(a: number, b: number) => b - a],
    toSpliced: [1, 2, 7],
    with: [-1, 5],
  };
  const names = Object.keys(calls) as (keyof typeof calls)[];
  const lacks = `delete Object.hasOwn; for (const name of ${JSON.stringify(names)}) delete Array.prototype[name]`;
  await open('>', lacks);
  const older = frame.contentWindow as Window & typeof globalThis;
  const answers = (list: number[]) =>
    names.map((name) => [name, (list[name] as (...inputs: unknown[]) => unknown)(...calls[name])]);
  expect(answers(older.Array.of(4, 1, 3, 1))).toEqual(answers([4, 1, 3, 1]));
  expect(['a', 'toString'].map((key) => older.Object.hasOwn({ a: 1 }, key))).toEqual([true, false]);
});
