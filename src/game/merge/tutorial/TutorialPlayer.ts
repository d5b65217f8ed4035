import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { World } from '#board/entities/World';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { type TutorialStepState, TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { unawaited } from '#board/view/animations/motion';
import { frames } from '#engine/frames';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import type { ScenarioRun } from '#framework/scenarios/ScenarioRun';

/** The pause between two steps, in seconds. */
const BETWEEN_STEPS = 0.7;

/**
 * A step has one scenario for its start and one for its end. When both have ended, everything that they show is
 * removed.
 */
interface Step {
  run: ScenarioRun;
  playing: number;
  isComplete: boolean;
}

export interface TutorialPlayerOptions {
  world: World;
  scenarios: ScenarioManager;
}

/**
 * Plays the tutorials of the board. A step that cannot be played counts as completed. It would otherwise block all
 * later tutorials and hints for ever.
 */
export class TutorialPlayer {
  readonly #options: TutorialPlayerOptions;
  #step: Step | null = null;
  #isLeft = false;

  constructor(options: TutorialPlayerOptions) {
    this.#options = options;
  }

  /** There are two groups of reactions, because the end of a step must be played before the start of the next. */
  get reactions(): { readonly complete: ReactionTable[number]; readonly start: ReactionTable[number] } {
    const player = (isComplete: boolean): GameActionBuilder<TutorialStepState> => ({
      build: (states) => states.flatMap((state) => this.#play(state, isComplete)),
    });
    return {
      complete: [reaction(TutorialSystem.STATE_COMPLETE_TUTORIAL_STEP, player(true))],
      start: [reaction(TutorialSystem.STATE_START_TUTORIAL_STEP, player(false))],
    };
  }

  /** Whether something of a step can still be on the screen. That ends with the step, or when it cannot be played. */
  get isPlaying(): boolean {
    return this.#step !== null && !this.#step.run.isStopped;
  }

  /** Ends all running steps and removes what they show. */
  leave(): void {
    this.#isLeft = true;
    this.#options.scenarios.leaveScene();
  }

  #play({ type, async, data }: TutorialStepState, isComplete: boolean) {
    // Steps of other types have nothing to play.
    if (this.#isLeft || type !== 'scenario') return [];
    const { scenarios } = this.#options;
    const step = this.#open(isComplete);
    try {
      const scenario = scenarios.createScenario(data, step.run);
      step.playing++;
      const play = async () => {
        try {
          await scenario.run();
        } catch (error) {
          this.#giveUp(step, error);
        }
        step.playing--;
        if (step.isComplete && step.playing === 0) step.run.stop();
      };
      const animation = new FunctionAnimation(play);
      return [[{ animation: async ? unawaited(animation) : animation }]];
    } catch (error) {
      this.#giveUp(step, error);
      return [];
    }
  }

  #open(isComplete: boolean): Step {
    const known = isComplete ? this.#step : null;
    if (known) known.isComplete = true;
    // If the start has failed, the end needs a new run. It must still be played, because it restores the board.
    if (known && !known.run.isStopped) return known;
    const run = this.#options.scenarios.createRun();
    run.beforeUndim = () => this.#nextStep();
    const step = { run, playing: 0, isComplete };
    this.#step = step;
    return step;
  }

  /**
   * Resolves when the next step has started, if there is one. Without this wait, the board would flash between two
   * steps that both dim it.
   */
  async #nextStep(): Promise<void> {
    const { world } = this.#options;
    // The next step starts after the animations, which lock the input.
    const isToCome = () =>
      world.getComponent('tutorial')?.isComplete === false && !world.getEnabledComponent('input');
    await frames.pause(BETWEEN_STEPS);
    while (!this.#isLeft && isToCome()) await frames.nextFrame();
  }

  #giveUp({ run }: Step, error: unknown): void {
    console.warn('A step of a tutorial could not be played:', error);
    run.stop();
    this.#options.world.getEnabledComponent('tutorial')?.completeStep();
  }
}
