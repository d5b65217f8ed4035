/** The old scene has ended, and the new one could not be opened. The player has been told already. */
export class SceneChangeError extends Error {
  constructor(scene: string, cause: unknown) {
    super(`Scene could not be opened: ${scene}`, { cause });
    this.name = 'SceneChangeError';
  }
}
