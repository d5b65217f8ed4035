import { TutorialComponent, type TutorialOptions } from '../../components/TutorialComponent';
import type { World } from '../../entities/World';
import type { DataLoader } from '../load/LoadSystem';
import { Tutorial, TutorialStep, type TutorialStepRecord } from './Tutorial';

export interface TutorialData extends TutorialOptions {
  /** Only authored boards have these. */
  steps?: readonly TutorialStepRecord[];
}

/** Loads the player's progress in the tutorials. */
export class TutorialDataLoader implements DataLoader {
  readonly #world: World;

  constructor({ world }: { world: World }) {
    this.#world = world;
  }

  load(key: string, data?: TutorialData | null): void {
    const progress = this.#world.getEnabledComponent(key);
    if (!(progress instanceof TutorialComponent) || !data) return;
    const { key: tutorialKey = '', currentStepIndex = 0, isComplete = false, steps } = data;
    if (steps)
      progress.setTutorial(
        new Tutorial({ key: tutorialKey, steps: steps.map((step) => new TutorialStep(step)) }),
      );
    progress.key = tutorialKey;
    progress.currentStepIndex = currentStepIndex;
    progress.isComplete = isComplete;
  }
}
