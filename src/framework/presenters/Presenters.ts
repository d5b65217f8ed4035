import type { LabelPresenter } from './LabelPresenter';

/**
 * The type of each presenter by its key, for all scenes. Each presenter declares its own:
 *
 *     declare module '#framework/presenters/Presenters' {
 *       interface Presenters {
 *         MapCamera: MapCameraPresenter;
 *       }
 *     }
 */
export interface Presenters {
  AppVersion: LabelPresenter;
}
export type PresenterKey = keyof Presenters;

/** The presenters of one scene, in the order in which they begin. */
export type PresenterTable = { readonly [Key in PresenterKey]?: Presenters[Key] };

/** Options for opening a scene, by presenter. */
export type PresenterOptions = {
  readonly [Key in PresenterKey]?: Parameters<Presenters[Key]['init']>[0];
};
