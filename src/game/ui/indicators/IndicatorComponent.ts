import { Inject } from '#core/di/Inject';
import { Component } from '#engine/nodes/Component';

/** Decides alone when its indicator is shown. */
export interface IndicatorStrategy {
  init(indicator: IndicatorComponent): void;
  /** Ends all that it listens to. */
  release?(): void;
}

type CreateStrategy = () => IndicatorStrategy;

/** Each indicator gets a strategy of its own, by the name that its tree gives. */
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

/** A mark that asks the player for attention. */
export abstract class IndicatorComponent extends Component {
  /** Without one, code or another indicator shows and hides it. */
  strategy: keyof IndicatorStrategies | null = null;
  /** What it is about, for the strategy. It is read when the indicator comes into the scene. */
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
