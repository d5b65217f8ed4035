import { mkdtempSync, readdirSync, rmSync, utimesSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test, vi } from 'vitest';

test('builds reuse the files of others, and delete those that were not used for a month', async () => {
  const cache = mkdtempSync(path.join(tmpdir(), 'cache-'));
  vi.stubEnv('XDG_CACHE_HOME', cache);
  try {
    const { forgetOld, remembered } = await import('./remembered');
    const make = vi.fn((text: string) => Promise.resolve(Buffer.from(text)));
    const paint = async (text: string) => (await remembered('painter', text, () => make(text))).toString();

    // These calls run at the same time.
    expect(await Promise.all([paint('sun'), paint('sun'), paint('moon')])).toEqual(['sun', 'sun', 'moon']);
    make.mockClear();
    const files = () =>
      readdirSync(cache, { recursive: true, withFileTypes: true }).filter((it) => it.isFile());
    expect(files()).toHaveLength(2);
    for (const { parentPath, name } of files()) utimesSync(path.join(parentPath, name), 0, 0);
    expect(await paint('moon')).toBe('moon');
    expect(make).not.toHaveBeenCalled();

    await Promise.all([forgetOld(), forgetOld()]);
    await paint('moon');
    expect(make).not.toHaveBeenCalled();
    await paint('sun');
    expect(make).toHaveBeenCalledOnce();
  } finally {
    vi.unstubAllEnvs();
    rmSync(cache, { recursive: true });
  }
});
