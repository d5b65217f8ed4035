import type { Services } from '#core/di/Services';
import { StorageActionCondition } from '#framework/conditions/storedConditions';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { RuntimeStorageKey } from '#game/player/StorageConfig';
import type { Occasion } from './HouseStory';

/** Opens a window that the player should see after a story, such as that of the daily reward. */
export async function offerWindows(services: Services, occasion: Occasion): Promise<void> {
  const { ActionManager, RuntimeStorage: flags, WindowManager } = services;
  if (occasion === 'end') {
    await ActionManager.run('DoShowGameEndWindow');
    // Waits until the player has closed that window.
    return currentPresenter('ActionQueue')?.add('CompleteDay');
  }
  const isNew = { storage: flags, key: RuntimeStorageKey.Welcome, value: false, toggle: true };
  const isFirst = occasion === 'home' && (await new StorageActionCondition(isNew).check());
  if (occasion === 'day') await ActionManager.run('CompleteDay');
  // The task may have brought the level at which daily rewards begin.
  if (occasion !== 'home') await ActionManager.run('FirstShowDailyRewardWindow');
  // Only one window is opened at a time.
  if (WindowManager.getCurrentWindow()) return;
  await ActionManager.run(isFirst ? 'Welcome' : 'ShowWindowsOnMainSceneReturn');
}
