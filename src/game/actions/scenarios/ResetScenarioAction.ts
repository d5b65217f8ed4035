import { scenes } from '#engine/scenes/scenes';
import { Action } from '#framework/actions/Action';
import { inBackground } from '#framework/inBackground';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { SceneComponent } from '#framework/scenes/SceneComponent';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { resetScenario } from './ScenarioConfig';

/** Removes hints and dialogues for a window that ends the game. The window does not wait until they are gone. */
export class ResetScenarioAction extends Action {
  /** A getter, since the manager needs a player, and the game may end before the sign-in. */
  constructor(private readonly options: { readonly getScenarioManager: () => ScenarioManager }) {
    super();
  }

  override async run(): Promise<void> {
    // A celebration that still waits for a tap would close the new window at that tap.
    currentPresenter('TaskScenario')?.release();
    // A scene without a hand gives no hints that would have to be removed.
    if (!scenes.current.findComponent(SceneComponent)?.getHolder('cursor')) return;
    inBackground(this.options.getScenarioManager().play(resetScenario));
  }
}
