/** Binds what the game knows to what one scene shows, from the scene's opening to its end. */
export interface Presenter<Options = never> {
  /** Begins to listen. The options are its own of those that the scene was opened with. */
  init(options?: Options): Promise<void>;
  /** The scene is in sight. */
  run?(): Promise<void>;
  /** The scene ends; nobody waits. */
  release?(): unknown;
}
