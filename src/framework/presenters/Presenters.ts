import type { LabelPresenter } from './LabelPresenter';

/**
 * What stands behind each presenter key, in whichever scene. Every presenter adds itself:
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

/** What a scene can be opened with, by presenter. */
export type PresenterOptions = {
  readonly [Key in PresenterKey]?: Parameters<Presenters[Key]['init']>[0];
};
