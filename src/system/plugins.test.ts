import { afterEach, expect, test, vi } from 'vitest';
import { connectPlugins, type Plugins } from './plugins';
import { deviceStore } from './storage';
import { time } from './time';

afterEach(() => time.setNow(null));

test('a native call without an answer ends after 30 s, unless it waits for the player', async () => {
  const silent = () => new Promise<never>(() => undefined);
  const plugins = connectPlugins({
    Device: { getDeviceId: silent },
    IronSource: { loadRewarded: silent, showRewarded: silent } as unknown as Plugins['IronSource'],
  });
  time.setNow(0);
  const settled: string[] = [];
  const watch = (name: string, call: Promise<unknown>) =>
    void call.catch((error: Error) => settled.push(`${name}: ${error.message}`));
  watch('id', plugins.Device.getDeviceId());
  watch('load', plugins.IronSource.loadRewarded());
  watch('show', plugins.IronSource.showRewarded());

  time.setNow(29_999);
  await Promise.resolve();
  expect(settled).toEqual([]);
  time.setNow(3_600_000);
  await Promise.resolve();
  expect(settled).toEqual([
    'id: Native call not answered: Device.getDeviceId',
    'load: Native call not answered: IronSource.loadRewarded',
  ]);
});

test('a device that stores nothing has an id all the same, for this run', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(deviceStore, 'write').mockRejectedValueOnce(new Error('No room'));
  const { Device } = connectPlugins();
  const { id } = await Device.getDeviceId();
  expect(id).toHaveLength(32);
  expect(await Device.getDeviceId()).toEqual({ id });
  expect(warn).toHaveBeenCalledOnce();
  vi.restoreAllMocks();
});
