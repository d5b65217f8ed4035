declare module '#core/di/Services' {
  interface Services {
    PlatformLauncher: PlatformLauncher;
  }
}

/** Base for platforms with their own start screen. This class leaves everything to the game's start scene. */
export class PlatformLauncher {
  /** Called when the game begins to load. */
  async init(): Promise<void> {}

  /** Called when the game can be played. */
  async complete(): Promise<void> {}

  /** Whether the game shows the progress; if not, the platform does. */
  hasLoadingProgress(): boolean {
    return true;
  }

  /** The progress is a number from 0 to 1. */
  setLoadingProgress(_progress: number): void {}

  /** Data from the platform, such as the link that has opened the game. */
  async getContext(): Promise<unknown> {
    return null;
  }
}
