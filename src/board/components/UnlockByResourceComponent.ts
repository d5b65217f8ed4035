import { Component } from '../entities/Component';
import type { Price } from './ResourceComponents';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    unlockByResource: UnlockByResourceComponent;
  }
}

/** What the player pays to open a lock at once, by lock type. */
export class UnlockByResourceComponent extends Component {
  static readonly KEY = 'unlockByResource';

  readonly #initial: Map<string, Price>;
  readonly #current = new Map<string, Price>();

  constructor(prices: Record<string, Price> = {}) {
    super();
    this.#initial = new Map(Object.entries(prices));
  }

  getInitialUnlockResource(lockType: string): Price | null {
    return this.#initial.get(lockType) ?? null;
  }

  setInitialUnlockResource(lockType: string, price: Price): void {
    this.#initial.set(lockType, price);
  }

  /** The price of this moment; the initial one until another is set. */
  getUnlockResource(lockType: string): Price | null {
    return this.#current.get(lockType) ?? this.getInitialUnlockResource(lockType);
  }

  setUnlockResource(lockType: string, price: Price): void {
    this.#current.set(lockType, price);
  }
}
