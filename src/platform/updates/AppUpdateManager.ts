import { plugins } from '#system/plugins';

declare module '#core/di/Services' {
  interface Services {
    AppUpdateManager: AppUpdateManager;
  }
}

/** Knows whether the store has a newer version of the game. */
export class AppUpdateManager {
  async hasAppUpdate(): Promise<boolean> {
    return plugins.AppUpdateManager.hasAppUpdate().then(
      () => true,
      () => false,
    );
  }

  /** The store can only start an update that it has just found. */
  async runAppUpdate(): Promise<void> {
    await plugins.AppUpdateManager.hasAppUpdate();
    await plugins.AppUpdateManager.startAppUpdate();
  }
}
