import type { Services } from '#core/di/Services';
import { StorageActionCondition } from '#framework/conditions/storedConditions';
import { RuntimeStorageKey } from '#game/player/StorageConfig';
import type { Occasion } from './HouseStory';

/** Opens what waits for the player, such as the daily reward, when the story leaves them alone. */
export async function offerWindows(services: Services, occasion: Occasion): Promise<void> {
  const { ActionManager, RuntimeStorage: flags, WindowManager } = services;
  if (occasion === 'end') return ActionManager.run('DoShowGameEndWindow');
  const isNew = { storage: flags, key: RuntimeStorageKey.Welcome, value: false, toggle: true };
  const isFirst = occasion === 'home' && (await new StorageActionCondition(isNew).check());
  if (occasion === 'day') await ActionManager.run('CompleteDay');
  // The task may have brought the level from which there are daily rewards.
  if (occasion !== 'home') await ActionManager.run('FirstShowDailyRewardWindow');
  // One window is enough for one time.
  if (WindowManager.getCurrentWindow()) return;
  await ActionManager.run(isFirst ? 'Welcome' : 'ShowWindowsOnMainSceneReturn');
}
