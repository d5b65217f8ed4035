import type { World } from '#board/entities/World';
import { Tutorial, TutorialStep, type TutorialStepRecord } from '#board/systems/tutorial-system/Tutorial';
import {
  checkCondition,
  type StepConditionRecord,
  type TutorialStepConditions,
} from '#board/systems/tutorial-system/TutorialStepCondition';
import type { TutorialRegistry } from '#board/systems/tutorial-system/TutorialSystem';

export interface TutorialEntry {
  /** Must hold for the tutorial to start; without it, the tutorial starts when its turn comes. */
  readonly condition?: StepConditionRecord;
  readonly steps: readonly TutorialStepRecord[];
}

/** The tutorials, in the order in which they are offered. */
export type TutorialTable = Readonly<Record<string, TutorialEntry>>;

export interface CompletedTutorials {
  hasCompleted(key: string): boolean;
}

export interface AppTutorialRegistryOptions {
  world: World;
  tutorials: TutorialTable;
  conditions: TutorialStepConditions;
  completed: CompletedTutorials;
}

/** Offers each tutorial of the table until the player has completed it. */
export class AppTutorialRegistry implements TutorialRegistry {
  readonly #options: AppTutorialRegistryOptions;

  constructor(options: AppTutorialRegistryOptions) {
    this.#options = options;
  }

  getTutorial(key: string): Tutorial | null {
    const entry = this.#options.tutorials[key];
    if (entry) return create(key, entry);
    if (key) console.warn(`Not found tutorial: ${key}`);
    return null;
  }

  getNextTutorial(currentKey: string): Tutorial | null {
    const { tutorials, completed } = this.#options;
    for (const [key, entry] of Object.entries(tutorials))
      if (key !== currentKey && !completed.hasCompleted(key) && this.isDue(key)) return create(key, entry);
    return null;
  }

  isDue(key: string): boolean {
    const { tutorials, conditions, world } = this.#options;
    const condition = tutorials[key]?.condition;
    return !condition || (checkCondition(conditions, condition, world) ?? false);
  }
}

const create = (key: string, { steps }: TutorialEntry): Tutorial =>
  new Tutorial({ key, steps: steps.map((step) => new TutorialStep(step)) });
