/** The old scene has ended and the new one has not come. Whoever catches it need not tell the player. */
export class SceneChangeError extends Error {
  constructor(scene: string, cause: unknown) {
    super(`Scene could not be opened: ${scene}`, { cause });
    this.name = 'SceneChangeError';
  }
}
