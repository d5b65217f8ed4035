import type { World } from '../../entities/World';
import { InactiveTimerSystem } from './InactiveTimerSystem';
import type { Hint, MergeHelpStrategy } from './MergeHelpStrategy';

// Each of these classes returns the hint of another strategy, but only under a condition.

export interface InactiveEveryMergeHelpStrategyOptions {
  world: World;
  mergeHelpStrategy: MergeHelpStrategy;
  inactiveEverySeconds: number;
}

/** Gives hints only at regular intervals while the player is inactive. */
export class InactiveEveryMergeHelpStrategy implements MergeHelpStrategy {
  static readonly KEY = 'InactiveEveryMergeHelpStrategy.KEY';

  readonly #options: InactiveEveryMergeHelpStrategyOptions;

  constructor(options: InactiveEveryMergeHelpStrategyOptions) {
    this.#options = options;
  }

  getHelp(): Hint | null {
    const { world, mergeHelpStrategy, inactiveEverySeconds } = this.#options;
    const isDue = world
      .pushed(InactiveTimerSystem.STATE_INACTIVE)
      .some(({ inactiveSeconds }) => inactiveSeconds % inactiveEverySeconds === 0);
    return isDue ? mergeHelpStrategy.getHelp() : null;
  }
}

export interface ConditionalMergeHelpStrategyOptions {
  mergeHelpStrategy: MergeHelpStrategy;
  conditions: readonly { check(): boolean }[];
}

export class ConditionalMergeHelpStrategy implements MergeHelpStrategy {
  readonly #options: ConditionalMergeHelpStrategyOptions;

  constructor(options: ConditionalMergeHelpStrategyOptions) {
    this.#options = options;
  }

  getHelp(): Hint | null {
    const { mergeHelpStrategy, conditions } = this.#options;
    return conditions.every((condition) => condition.check()) ? mergeHelpStrategy.getHelp() : null;
  }
}

export interface TutorialInactiveMergeHelpStrategyOptions {
  world: World;
  mergeHelpStrategy: MergeHelpStrategy;
}

/** Gives hints only while no tutorial is running. */
export class TutorialInactiveMergeHelpStrategy implements MergeHelpStrategy {
  static readonly KEY = 'TutorialInactiveMergeHelpStrategy.KEY';

  readonly #options: TutorialInactiveMergeHelpStrategyOptions;

  constructor(options: TutorialInactiveMergeHelpStrategyOptions) {
    this.#options = options;
  }

  getHelp(): Hint | null {
    const { world, mergeHelpStrategy } = this.#options;
    const tutorial = world.getComponent('tutorial');
    const isRunning = tutorial !== null && tutorial.isStarted && !tutorial.isComplete;
    return isRunning ? null : mergeHelpStrategy.getHelp();
  }
}
