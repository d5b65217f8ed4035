declare module '#core/di/Services' {
  interface Services {
    PlatformLauncher: PlatformLauncher;
  }
}

/** For a platform with a start screen of its own. This one leaves everything to the game's. */
export class PlatformLauncher {
  /** The game begins to load. */
  async init(): Promise<void> {}

  /** The game can be played. */
  async complete(): Promise<void> {}

  /** Whether the game shows the progress; if not, the platform does. */
  hasLoadingProgress(): boolean {
    return true;
  }

  /** From 0 to 1. */
  setLoadingProgress(_progress: number): void {}
}
