import type { Handler } from '#framework/actions/ActionHandler';

declare module '#core/di/Services' {
  interface Services {
    /** What the phone's Back key does in the scenes. */
    MainSceneExitHandler: Handler;
    MergeSceneExitHandler: Handler;
  }
}
