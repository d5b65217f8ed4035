/*
 * Holds the price and the progress of shortening a timer as plain data. Nothing here checks
 * `currentReduceCount` against `reduceCount` or looks at `isLocked`; that is left to the code that
 * uses the component.
 */
import { CostComponent, type CostOptions } from './CostComponent';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    reduceTimer: ReduceTimerComponent;
  }
}

export interface ReduceTimerOptions extends Omit<CostOptions, 'cost'> {
  cost?: number;
  reduceBy?: number;
  reduceCount?: number;
  lastReduced?: number;
  currentReduceCount?: number;
  isLocked?: boolean;
}

/** What it costs to shorten the timer of the entity, and by how much. */
export class ReduceTimerComponent extends CostComponent {
  static readonly KEY = 'reduceTimer';

  /**
   * Stays undefined when not configured, unlike the numbers below, which fall back to 0.
   */
  readonly reduceBy: number | undefined;
  readonly reduceCount: number;
  lastReduced: number;
  currentReduceCount: number;
  isLocked: boolean;

  constructor({
    resource,
    cost = 0,
    reduceBy,
    reduceCount = 0,
    lastReduced = 0,
    currentReduceCount = 0,
    isLocked = false,
  }: ReduceTimerOptions) {
    super({ resource, cost });
    this.reduceBy = reduceBy;
    this.reduceCount = reduceCount;
    this.lastReduced = lastReduced;
    this.currentReduceCount = currentReduceCount;
    this.isLocked = isLocked;
  }

  /**
   * Leaves out `resource`, `reduceBy` and `reduceCount`, so this record alone is not enough to
   * construct the component again.
   */
  override serialize() {
    const { cost, lastReduced, currentReduceCount, isLocked } = this;
    return { cost, lastReduced, currentReduceCount, isLocked };
  }
}
