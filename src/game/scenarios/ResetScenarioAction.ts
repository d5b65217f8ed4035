import { scenes } from '#engine/scenes/scenes';
import { Action } from '#framework/actions/Action';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { resetScenario } from '../configs/ScenarioConfig';

/** Clears the screen for a window that ends the game. The window does not wait for it. */
export class ResetScenarioAction extends Action {
  /** The game may end before there is a player, for whom the manager is made. */
  constructor(private readonly options: { readonly getScenarioManager: () => ScenarioManager }) {
    super();
  }

  override async run(): Promise<void> {
    // Without a hand, a scene gives no hints.
    if (scenes.current.findComponent(CursorComponent)) void this.#reset();
  }

  async #reset(): Promise<void> {
    try {
      await this.options.getScenarioManager().play(resetScenario);
    } catch (error) {
      console.warn('Hints could not be cleared away:', error);
    }
  }
}
