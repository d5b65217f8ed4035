import { afterEach, expect, test, vi } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { AssetError } from '#engine/assets/AssetError';
import { Bundle } from '#engine/assets/Bundle';
import { bundles } from '#engine/assets/bundles';
import { ConfigService } from '#framework/config/ConfigService';
import { ConfigServiceLoader } from './ConfigServiceLoader';
import { JsonLoader, keyDayDataParser } from './JsonLoader';
import { PartJsonLoader } from './PartJsonLoader';

afterEach(() => vi.restoreAllMocks());

const asItIs = (document: unknown) => document;

/** Creates a bundle with some documents. Tests can check which of them are read. */
function openBundle(files: Readonly<Record<string, unknown>>) {
  const bundle = new Bundle({ name: 'tasks', files: {}, open: (name) => bundles.open(name) });
  vi.spyOn(bundles, 'open').mockResolvedValue(bundle);
  return vi.spyOn(bundle, 'load').mockImplementation(async (path: string) => {
    if (!(path in files)) throw new AssetError({ kind: 'missing', path });
    return { name: path, json: files[path] };
  });
}

test('each part is loaded only once, and the next one in advance', async () => {
  const read = openBundle({ 'orders/5': ['five'], 'orders/6': ['six'] });
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const loader = new PartJsonLoader({
    bundle: 'tasks',
    path: 'orders/{group}',
    template: '{group}',
    preload: 1,
    parser: asItIs,
  });
  expect(loader.get(5)).toBeNull();
  await loader.load(5);
  expect(await loader.load(6)).toEqual(['six']);
  read.mockClear();
  expect(loader.get(5)).toEqual(['five']);
  expect(read).not.toHaveBeenCalled();
  expect(await loader.load(8)).toBeNull();
  expect(warn).toHaveBeenCalledWith("Can't load resource orders/8", expect.any(AssetError));
  // A missing part is not requested again, but one that failed to load is.
  expect(await loader.load(8)).toBeNull();
  expect(warn).toHaveBeenCalledOnce();
  read.mockRejectedValueOnce(new AssetError({ kind: 'failed', path: 'orders/9' }));
  expect(await loader.load(9)).toBeNull();
  read.mockResolvedValueOnce({ name: '9', json: ['nine'] });
  expect(await loader.load(9)).toEqual(['nine']);
});

test('a list in the settings replaces the files', async () => {
  const read = openBundle({});
  const loader = new PartJsonLoader({
    bundle: 'tasks',
    path: 'orders',
    configGetter: new ValueGetter(['zero', 'one']),
    parser: asItIs,
  });
  expect([await loader.load(1), await loader.load()]).toEqual(['one', ['zero', 'one']]);
  expect(read).not.toHaveBeenCalled();
});

test('uploaded days replace those of the game one by one', async () => {
  openBundle({ 'days/1': 'open the gate' });
  const load = (configService: ConfigService) =>
    new ConfigServiceLoader({
      configService,
      configKey: 'tasks',
      parser: keyDayDataParser,
      defaultLoader: new JsonLoader({
        bundle: 'tasks',
        path: 'days/{day}',
        template: '{day}',
        parser: asItIs,
      }),
    }).load(1);
  expect(await load(new ConfigService())).toBe('open the gate');
  expect(await load(new ConfigService({ tasks: { 1: 'paint it red' } }))).toBe('paint it red');
});

test('a bundle that cannot be opened is an error', async () => {
  vi.spyOn(bundles, 'open').mockRejectedValue(new Error('offline'));
  const loader = new JsonLoader({ bundle: 'tasks', path: 'tasks', parser: asItIs });
  await expect(loader.load()).rejects.toThrow("Can't find bundle tasks");
});
