import { afterEach, expect, test, vi } from 'vitest';
import { plugins } from '#system/plugins';
import { AppUpdateManager } from './AppUpdateManager';

afterEach(() => void vi.restoreAllMocks());

test('an update begins only while the store has one', async () => {
  const [has, start] = (['hasAppUpdate', 'startAppUpdate'] as const).map((call) =>
    vi.spyOn(plugins.AppUpdateManager, call).mockResolvedValue(),
  );
  const manager = new AppUpdateManager();
  expect(await manager.hasAppUpdate()).toBe(true);
  await manager.runAppUpdate();
  has!.mockRejectedValue(new Error('No update'));
  expect(await manager.hasAppUpdate()).toBe(false);
  await expect(manager.runAppUpdate()).rejects.toThrow('No update');
  expect(start).toHaveBeenCalledOnce();
});
