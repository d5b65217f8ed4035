import { afterEach, expect, test, vi } from 'vitest';
import type { Services } from '#core/di/Services';
import { Autosave } from '#framework/storage/Autosave';
import { LocalStorage } from '#framework/storage/LocalStorage';
import { memoryStore } from '#system/storage';
import { system } from '#system/system';
import { DevActionConfig } from './DevActionConfig';

afterEach(() => vi.restoreAllMocks());

test.each([
  [
    'the whole game replaces everything',
    { 'user.items': [2], 'meta.common.tasks': 2 },
    { 'user.items': [2], 'meta.common.tasks': 2 },
  ],
  [
    'a part of the game leaves the rest as it is',
    { 'meta.common.map': 2 },
    { 'user.items': [1], 'meta.common.map': 2 },
  ],
  [
    'only the coins leaves the house and the board as they are',
    { 'user.items': [2] },
    { 'user.items': [2], 'meta.common.map': 1 },
  ],
])('an imported file with %s', async (_, file, expected) => {
  const autosave = new Autosave({ store: memoryStore() });
  const storage = new LocalStorage({ autosave, prefix: 'player' });
  await storage.setItem('user.items', [1]);
  await storage.setItem('meta.common.map', 1);
  const put = vi.fn();
  const services = {
    ActionManager: { run: () => {} },
    Autosave: autosave,
    ServiceGateway: { put },
    Storage: storage,
  } as unknown as Services;
  vi.spyOn(system, 'pickFile').mockResolvedValue(new File([JSON.stringify(file)], 'progress.json'));
  await DevActionConfig.ImportProgress(services);
  expect(put.mock.calls).toEqual([['/progress/import', expected]]);
});
