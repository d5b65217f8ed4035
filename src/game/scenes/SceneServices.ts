import type { Handler } from '#framework/actions/ActionHandler';

declare module '#core/di/Services' {
  interface Services {
    /** The handlers for the phone's Back key in the scenes. */
    MainSceneExitHandler: Handler;
    MergeSceneExitHandler: Handler;
  }
}
