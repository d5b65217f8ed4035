import type { TutorialComponent } from '../../components/TutorialComponent';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';
import type { ScenarioGroups, Tutorial } from './Tutorial';
import type { TutorialStepStrategy } from './TutorialStepStrategy';

export interface TutorialRegistry {
  getTutorial(key: string): Tutorial | null;
  /** Whether there is a reason to start the tutorial now. */
  isDue(key: string): boolean;
  /**
   * Returns the next tutorial to start. The key is that of the tutorial that has just ended, which is never
   * returned.
   */
  getNextTutorial(key: string): Tutorial | null;
}

export interface TutorialStepState {
  type: string;
  /** Whether the player can use the board while the scenario is played. */
  async: boolean;
  data: ScenarioGroups;
}

export interface TutorialSystemOptions {
  world: World;
  /** The strategies by step type. */
  strategies?: Readonly<Record<string, TutorialStepStrategy>>;
  /** Without it, there is only the tutorial that was loaded. */
  tutorialRegistry?: TutorialRegistry;
}

/** Runs the tutorials of the board step by step. Its states contain the scenarios, which the game plays. */
export class TutorialSystem extends PipelineProcessSystem {
  static readonly STATE_START_TUTORIAL_STEP = setState<TutorialStepState>('startTutorialStep');
  static readonly STATE_COMPLETE_TUTORIAL_STEP = setState<TutorialStepState>('completeTutorialStep');
  static readonly STATE_COMPLETE_TUTORIAL = setState<true>('completeTutorial');

  readonly #strategies: Readonly<Record<string, TutorialStepStrategy>>;
  readonly #registry: TutorialRegistry | undefined;

  constructor({ world, strategies = {}, tutorialRegistry }: TutorialSystemOptions) {
    super({ world });
    this.#strategies = strategies;
    this.#registry = tutorialRegistry;
  }

  /** Ends the current step if its conditions hold for the states of this pass. */
  override process(): boolean {
    this.completeTutorial();
    return false;
  }

  /** Starts the next step after the last pass. */
  override postProcess(): void {
    this.startTutorial();
  }

  setTutorialEnable(enable: boolean): void {
    const progress = this.world.getComponent('tutorial');
    if (progress) progress.enable = enable;
  }

  startTutorial(): void {
    const world = this.world;
    const progress = world.getEnabledComponent('tutorial');
    if (!progress) return;
    if (this.#registry) this.#choose(progress, this.#registry);

    const step = progress.currentStep;
    if (!step || step.isStarted) return;
    const data = this.#strategies[step.type]?.start(step, world);
    if (!data) return;
    step.isStarted = true;
    const { type, async } = step;
    world.setState(TutorialSystem.STATE_START_TUTORIAL_STEP, { type, async, data });
    if (step.completeImmediately) this.completeTutorial();
  }

  completeTutorial(): void {
    const world = this.world;
    const progress = world.getEnabledComponent('tutorial');
    const step = progress?.currentStep;
    if (!progress || progress.isComplete || !step?.isStarted) return;
    const data = this.#strategies[step.type]?.complete(step, world);
    if (!data) return;
    progress.currentStepIndex++;
    step.isCompleted = true;
    const { type, async } = step;
    world.setState(TutorialSystem.STATE_COMPLETE_TUTORIAL_STEP, { type, async, data });
    if (progress.isComplete) world.setState(TutorialSystem.STATE_COMPLETE_TUTORIAL, true);
  }

  #choose(progress: TutorialComponent, registry: TutorialRegistry): void {
    if (progress.isComplete) {
      const next = registry.getNextTutorial(progress.key);
      if (next) progress.setTutorial(next);
      return;
    }
    if (progress.hasTutorial) return;
    // After loading, only the key of the tutorial is known.
    const saved = registry.getTutorial(progress.key);
    if (saved) {
      // The player may have left during the first step, and the reason for the tutorial may be gone: a tutorial about
      // missing energy, for example, is not needed when there is new energy. It then starts later, and another one may
      // start now.
      const isMeant = progress.currentStepIndex > 0 || registry.isDue(progress.key);
      const tutorial = isMeant ? saved : registry.getNextTutorial(progress.key);
      if (tutorial) progress.setTutorial(tutorial);
      return;
    }
    progress.isComplete = true;
    this.world.setState(TutorialSystem.STATE_COMPLETE_TUTORIAL, true);
  }
}
