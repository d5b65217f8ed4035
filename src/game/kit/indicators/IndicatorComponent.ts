import { Inject } from '#core/di/Inject';
import { Component } from '#engine/nodes/Component';

/** Decides when its indicator is shown. */
export interface IndicatorStrategy {
  init(indicator: IndicatorComponent): void;
  /** Removes its listeners. */
  release?(): void;
}

type CreateStrategy = () => IndicatorStrategy;

/** Creates strategies by name, one for each indicator. */
export interface IndicatorStrategies {
  readonly tasks?: CreateStrategy;
  readonly 'task-mark'?: CreateStrategy;
  readonly 'task-mark-special'?: CreateStrategy;
}

declare module '#core/di/Services' {
  interface Services {
    IndicatorStrategies: IndicatorStrategies;
  }
}

/** A mark that draws the player's attention, such as a badge on a button. */
export abstract class IndicatorComponent extends Component {
  /** Without a strategy, other code shows and hides the indicator. */
  strategy: keyof IndicatorStrategies | null = null;
  /**
   * The task or item that the indicator belongs to. It must be set before the node is added to the scene, and is read
   * by the strategy.
   */
  key = '';
  #strategy: IndicatorStrategy | null = null;

  abstract show(): Promise<void>;
  abstract hide(): Promise<void>;
  abstract isShown(): boolean;

  override onLoad(): void {
    if (!this.strategy) return;
    const create = Inject(this, 'IndicatorStrategies')[this.strategy];
    if (!create) throw new Error(`No indicator strategy: ${this.strategy}`);
    this.#strategy = create();
    this.#strategy.init(this);
  }

  override onDestroy(): void {
    this.#strategy?.release?.();
  }
}
