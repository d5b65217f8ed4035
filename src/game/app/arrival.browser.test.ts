import { afterEach, expect, test, vi } from 'vitest';
import { WAIT } from '#system/testing/wait';

const frame = document.createElement('iframe');
afterEach(() => frame.remove());

/** Opens the game's page with another first module. */
async function open(module: string): Promise<HTMLDialogElement> {
  const page = await (await fetch('/index.html')).text();
  const [script = ''] = /<script type="module" src="\/src\/game\/app\/main\.ts.*?<\/script>/.exec(page) ?? [];
  expect(script).not.toBe('');
  frame.srcdoc = page.replace(script, `<script type="module"${module}</script>`);
  document.body.append(frame);
  await new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }));
  return frame.contentDocument!.querySelector('dialog')!;
}

test.each([
  ['the first file does not come', ' src="/no/such/file.ts">'],
  ['the start fails later', '>await Promise.reject(new Error("Asset could not be loaded"))'],
])('the page says so when %s, and offers a new try', async (_, module) => {
  const trouble = await open(module);
  await vi.waitUntil(() => trouble.open, WAIT);
  expect(trouble.querySelector('button')!.checkVisibility()).toBe(true);
});

test('the page shows no message while the game is loading', async () => {
  const trouble = await open('>');
  expect([trouble.open, trouble.checkVisibility()]).toEqual([false, false]);
});
