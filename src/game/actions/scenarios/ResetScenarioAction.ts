import { scenes } from '#engine/scenes/scenes';
import { Action } from '#framework/actions/Action';
import { inBackground } from '#framework/inBackground';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { SceneComponent } from '#framework/scenes/SceneComponent';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { resetScenario } from './ScenarioConfig';

/** Clears the screen for a window that ends the game. The window does not wait for it. */
export class ResetScenarioAction extends Action {
  /** The manager needs a player, and the game may end before there is one. */
  constructor(private readonly options: { readonly getScenarioManager: () => ScenarioManager }) {
    super();
  }

  override async run(): Promise<void> {
    // A tap that a celebration waits for would close the window.
    currentPresenter('TaskScenario')?.release();
    // Without a hand, a scene gives no hints.
    if (!scenes.current.findComponent(SceneComponent)?.getHolder('cursor')) return;
    inBackground(this.options.getScenarioManager().play(resetScenario));
  }
}
