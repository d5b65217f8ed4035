import type { World } from '#board/entities/World';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import type { ScenarioAction } from '#board/systems/tutorial-system/Tutorial';
import type { TutorialStepState } from '#board/systems/tutorial-system/TutorialSystem';
import type { EntityChange, EntityChanges } from './EntityChanges';

export interface SilentScenarioBuilderOptions {
  world: World;
  entityChanges: EntityChanges;
}

type BoardAction = ScenarioAction & EntityChange & { readonly action?: string };

/**
 * Plays the scenarios of tutorials without a screen: makes their changes of the board, and skips all actions that only
 * show something or wait for a touch.
 */
export class SilentScenarioBuilder implements GameActionBuilder<TutorialStepState> {
  readonly #world: World;
  readonly #entityChanges: EntityChanges;

  constructor({ world, entityChanges }: SilentScenarioBuilderOptions) {
    this.#world = world;
    this.#entityChanges = entityChanges;
  }

  build(steps: readonly TutorialStepState[]) {
    for (const action of steps.flatMap(({ data }) => data.flat())) this.#play(action);
    return [];
  }

  #play(action: BoardAction): void {
    switch (`${action.type} ${action.action}`) {
      case 'entity update':
        return this.#entityChanges.update(action);
      case 'entity restore':
        return this.#entityChanges.restore(action);
      case 'tutorialStep completeStep':
        return this.#world.getEnabledComponent('tutorial')?.completeStep();
    }
  }
}
