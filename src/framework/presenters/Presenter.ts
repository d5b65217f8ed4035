/** Connects the state of the game with the view of one scene. It lives as long as the scene. */
export interface Presenter<Options = never> {
  /** Called when the scene has been loaded, with the presenter's part of the scene's options. */
  init(options?: Options): Promise<void>;
  /** Called when the scene is visible. */
  run?(): Promise<void>;
  /** Called when the scene ends. A returned promise is not awaited. */
  release?(): unknown;
}
