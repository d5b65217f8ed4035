import { pushedState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

/** Decides in which seconds of inactivity the pipeline runs. */
export interface InactiveTimerStrategy {
  /** Returns data for `STATE_INACTIVE`, or null when the pipeline need not run. */
  getState(): object | null;
}

export interface InactiveTimerSystemOptions {
  world: World;
  strategies?: readonly InactiveTimerStrategy[];
  /** States that show that the player is active. */
  resetStates?: readonly StateName[];
}

/** Counts the seconds since the player was last active. */
export class InactiveTimerSystem extends PipelineProcessSystem {
  static readonly STATE_INACTIVE = pushedState<{ inactiveSeconds: number; state: object }>(
    Symbol('InactiveTimerSystem.STATE_INACTIVE'),
  );

  readonly #strategies: readonly InactiveTimerStrategy[];
  readonly #resetStates: readonly StateName[];

  constructor({ world, strategies = [], resetStates = [] }: InactiveTimerSystemOptions) {
    super({ world });
    this.#strategies = strategies;
    this.#resetStates = resetStates;
  }

  /** To be called every second. Returns whether the pipeline should run. */
  tick(): boolean {
    const timer = this.world.getEnabledComponent('inactiveTimer');
    if (!timer) return false;
    const inactiveSeconds = timer.tick();
    let isReported = false;
    for (const strategy of this.#strategies) {
      const state = strategy.getState();
      if (!state) continue;
      this.world.pushState(InactiveTimerSystem.STATE_INACTIVE, { inactiveSeconds, state });
      isReported = true;
    }
    return isReported;
  }

  override process(): boolean {
    if (this.world.hasState(this.#resetStates)) this.world.getEnabledComponent('inactiveTimer')?.reset();
    return false;
  }
}

export class InactiveEveryTimerStrategy implements InactiveTimerStrategy {
  readonly #world: World;
  readonly #interval: number;

  constructor({ world, inactiveEverySeconds = 0 }: { world: World; inactiveEverySeconds?: number }) {
    this.#world = world;
    this.#interval = inactiveEverySeconds;
  }

  /** With an interval of 0 the remainder is NaN, and nothing is reported. */
  getState(): object | null {
    const seconds = this.#world.getEnabledComponent('inactiveTimer')?.inactiveSeconds ?? NaN;
    return seconds % this.#interval === 0 ? {} : null;
  }
}
