import { expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { AssetError } from '#engine/assets/AssetError';
import { bundles } from '#engine/assets/bundles';
import { AppConfig } from '#game/app/services/AppConfig';

test('tasks are loaded together with their titles and conversations', async () => {
  const { TaskConfig, MetaTaskConfig, MetaConversationProvider, CompositeConversationProvider, I18N } =
    new DI(AppConfig).services;
  const [{ tasks }, stories] = await Promise.all([
    TaskConfig.load(1),
    MetaTaskConfig.load(2),
    MetaConversationProvider.load('game_start'),
  ]);
  const [sign, , letterbox] = tasks;
  expect(I18N.t(sign!.name)).toBe('Wipe this sign');
  expect(I18N.t(stories[1]!.name)).toBe('Open the pie van');
  expect(TaskConfig.getScenario('work_talk')?.steps.length).toBeGreaterThan(1);
  expect(TaskConfig.getScenario('toString')).toBeNull();

  const firstLine = (...args: Parameters<typeof CompositeConversationProvider.getConversation>) => {
    const line = CompositeConversationProvider.getConversation(...args)?.dialogs[0];
    return line && `${line.speaker}: ${I18N.t(line.translation)}`;
  };
  expect(firstLine('game_start', 0)).toBe(
    'radko: Here we are. This is Back-in-Five. People usually laugh now.',
  );
  expect(firstLine(sign!, 0)).toBe('mirta: "Back in 5 minutes." Good. Five minutes I have.');
  expect(firstLine(letterbox!, 0)).toMatch(/^zuza: /);
  expect(firstLine(stories[1]!, 0)).toBe('mirta: The board says: "Pie: one coin. Waiting: free."');
  expect([firstLine(sign!, 1), firstLine('start_day_1', 0)]).toEqual([undefined, undefined]);
});

test('texts that could not be loaded can be requested again', async () => {
  const { MetaConversationProvider: provider } = new DI(AppConfig).services;
  const bundle = await bundles.open('common');
  vi.spyOn(bundle, 'load').mockRejectedValueOnce(new AssetError({ kind: 'failed', path: 'common' }));
  await expect(provider.load('start_day_9')).rejects.toThrow('could not be loaded');
  await provider.load('start_day_9');
  expect(provider.getConversation('start_day_9', 0)).not.toBeNull();
});
