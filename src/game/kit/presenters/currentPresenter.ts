import { scenes } from '#engine/scenes/scenes';
import type { PresenterKey, Presenters } from '#framework/presenters/Presenters';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';

/** Returns a presenter of the running scene, or `null` if the scene has none with this name. */
export const currentPresenter = <Key extends PresenterKey>(key: Key): Presenters[Key] | null =>
  scenes.current.findComponent(PresenterSceneComponent)?.getPresenterManager().getPresenter(key) ?? null;
