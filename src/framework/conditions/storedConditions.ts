import type { DataStorage } from '../storage/DataStorage';
import type { ActionCondition } from './ICondition';

interface Stored {
  readonly storage: Pick<DataStorage, 'getItem' | 'setItem'>;
  readonly key: string;
}

export interface StorageActionConditionOptions extends Stored {
  readonly value: unknown;
  /** The value that each check stores. */
  readonly toggle?: unknown;
}

/** Whether this value, or nothing, is stored. */
export class StorageActionCondition implements ActionCondition {
  constructor(private readonly options: StorageActionConditionOptions) {}

  async check(): Promise<boolean> {
    const { storage, key, value, toggle } = this.options;
    const stored = (await storage.getItem(key)) ?? value;
    if (toggle !== undefined) await storage.setItem(key, toggle);
    return stored === value;
  }
}

export interface StorageCounterConditionOptions extends Stored {
  readonly startValue?: number;
  /** The condition holds at this count. */
  readonly triggerValue: number;
  /** The number that each check adds to the count. */
  readonly step?: 1 | -1;
  /** After this count, it starts from the beginning. */
  readonly resetOn?: number;
}

/** Counts its own checks. */
export class StorageCounterCondition implements ActionCondition {
  constructor(private readonly options: StorageCounterConditionOptions) {}

  async check(): Promise<boolean> {
    const { storage, key, startValue = 0, triggerValue, step = 1, resetOn } = this.options;
    const stored = (await storage.getItem(key)) ?? startValue;
    const count = Number(stored === resetOn ? startValue : stored) + step;
    await storage.setItem(key, count);
    return count === triggerValue;
  }
}
