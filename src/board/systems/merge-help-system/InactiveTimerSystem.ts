import { pushedState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

/** Decides which seconds of a pause the board hears of. */
export interface InactiveTimerStrategy {
  /** Null lets the second pass in silence. */
  getState(): object | null;
}

export interface InactiveTimerSystemOptions {
  world: World;
  strategies?: readonly InactiveTimerStrategy[];
  /** Any of these ends the pause. */
  resetStates?: readonly StateName[];
}

/** Counts the seconds in which the player does nothing. */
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

  /** To be called every second; true when the board should hear of it. */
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

  /** Without an interval the remainder is no number, so nothing is ever reported. */
  getState(): object | null {
    const seconds = this.#world.getEnabledComponent('inactiveTimer')?.inactiveSeconds ?? NaN;
    return seconds % this.#interval === 0 ? {} : null;
  }
}
