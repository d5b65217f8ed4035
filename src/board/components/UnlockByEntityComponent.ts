import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    unlockByEntity: UnlockByEntityComponent;
  }
}

interface EntityDemand {
  amount: number;
  /** The number of entities that have been handed in. */
  currentAmount?: number;
}

/**
 * The lock opens when the listed entities have been handed in.
 * @waiting for an item that is unlocked by handing in others
 */
export class UnlockByEntityComponent extends Component {
  static readonly KEY = 'unlockByEntity';

  readonly entitiesToUnlock: Record<string, EntityDemand>;

  constructor({ entitiesToUnlock = {} }: { entitiesToUnlock?: Record<string, EntityDemand> } = {}) {
    super();
    this.entitiesToUnlock = entitiesToUnlock;
  }

  get entitiesToUnlockIds(): string[] {
    return Object.keys(this.entitiesToUnlock);
  }

  get isReadyToUnlock(): boolean {
    return Object.values(this.entitiesToUnlock).every(
      ({ amount, currentAmount }) => !!currentAmount && currentAmount === amount,
    );
  }

  addEntity(type: string): void {
    const demand = this.entitiesToUnlock[type];
    if (demand) demand.currentAmount = (demand.currentAmount ?? 0) + 1;
  }

  resetEntitiesToUnlock(): void {
    for (const demand of Object.values(this.entitiesToUnlock)) demand.currentAmount = 0;
  }

  override serialize() {
    const begun = Object.entries(this.entitiesToUnlock).filter(
      ([, { currentAmount = 0 }]) => currentAmount > 0,
    );
    return { entitiesToUnlock: Object.fromEntries(begun) };
  }
}
