import type { DataStorage } from '../storage/DataStorage';
import type { ActionCondition } from './ICondition';

interface Stored {
  readonly storage: Pick<DataStorage, 'getItem' | 'setItem'>;
  readonly key: string;
}

export interface StorageActionConditionOptions extends Stored {
  readonly value: unknown;
  /** Each check leaves this behind. */
  readonly toggle?: unknown;
}

/** Whether that value is stored, or none. */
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
  /** What a check adds. */
  readonly step?: 1 | -1;
  /** After this count it begins anew. */
  readonly resetOn?: number;
}

/** Counts how often it is asked. */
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
