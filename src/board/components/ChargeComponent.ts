import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    charge: ChargeComponent;
  }
}

export interface ChargeOptions {
  maxPartCount: number;
  /** Milliseconds to restore one part. The index is the charge number. */
  partRestoreDurations: readonly number[];
  restoreLimit?: number;
  currentPartCount?: number;
  totalRestored?: number;
  restored?: number;
}

/**
 * How often a generator can emit, and how it recovers. Every emit uses one part; a full charge has `maxPartCount`
 * parts.
 */
export class ChargeComponent extends Component {
  static readonly KEY = 'charge';

  readonly maxPartCount: number;
  readonly partRestoreDurations: readonly number[];
  /** The number of parts that must be restored before any of them can be used. */
  readonly restoreLimit: number;
  currentPartCount: number;
  /** The number of parts that are restored but cannot be used yet. */
  restored: number;
  /** Counts the restored parts since its last reset. The charge number follows from it. */
  totalRestored: number;

  constructor({
    maxPartCount,
    partRestoreDurations,
    restoreLimit = maxPartCount,
    currentPartCount = maxPartCount,
    totalRestored = 0,
    restored = 0,
  }: ChargeOptions) {
    super();
    this.maxPartCount = maxPartCount;
    this.partRestoreDurations = partRestoreDurations;
    this.restoreLimit = restoreLimit;
    this.currentPartCount = Math.min(currentPartCount, maxPartCount);
    this.totalRestored = Math.min(totalRestored, maxPartCount * partRestoreDurations.length);
    this.restored = Math.min(restored, maxPartCount - this.currentPartCount);
  }

  get currentChargeNumber(): number {
    return Math.min(Math.floor(this.totalRestored / this.maxPartCount), this.partRestoreDurations.length - 1);
  }

  /** Milliseconds to restore the next part; null if the charge is never restored. */
  get currentPartRestoreDuration(): number | null {
    return this.partRestoreDurations[this.currentChargeNumber] ?? null;
  }

  /** Returns the milliseconds to restore a part after `parts` others. The first duration follows the last one. */
  restoreDurationAfter(parts: number): number {
    const number = Math.floor((this.totalRestored + parts) / this.maxPartCount);
    return this.partRestoreDurations[number % this.partRestoreDurations.length] ?? 0;
  }

  get needToRestore(): number {
    // Infinity - Infinity is NaN, but no part is missing from an endless charge.
    return this.maxPartCount - this.currentPartCount - this.restored || 0;
  }

  get needToReset(): boolean {
    return this.currentPartCount === 0 && this.restored >= this.restoreLimit;
  }

  override serialize() {
    const { currentPartCount, totalRestored, restored } = this;
    // JSON has no Infinity, and an endless charge does not change.
    if (currentPartCount === Infinity) return null;
    return { currentPartCount, totalRestored, restored };
  }
}
