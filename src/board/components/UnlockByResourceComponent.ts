import { Component } from '../entities/Component';
import type { Price } from './ResourceComponents';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    unlockByResource: UnlockByResourceComponent;
  }
}

/** By lock type, the price for which the player can open the lock at once. */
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

  /** Returns the current price, which is the initial one until another is set. */
  getUnlockResource(lockType: string): Price | null {
    return this.#current.get(lockType) ?? this.getInitialUnlockResource(lockType);
  }

  setUnlockResource(lockType: string, price: Price): void {
    this.#current.set(lockType, price);
  }
}
