import type { Action } from '#framework/actions/Action';
import type { Handler } from '#framework/actions/ActionHandler';

declare module '#core/di/Services' {
  interface Services {
    /** What the scenes run when they open. */
    StartAction: Action;
    StartGameAction: Action;
    /** What the phone's Back key does in them. */
    MainSceneExitHandler: Handler;
    MergeSceneExitHandler: Handler;
  }
}
