import type { Plugins, StorePurchase } from '#system/plugins';
import type { Run } from './Run';

/** A store that accepts payments, and keeps each one until the game has delivered the goods. */
export class Store {
  readonly #held = new Map<string, StorePurchase>();
  #count = 0;

  /** Returns the store for one run of the game. Requests of a run that was killed are ignored. */
  open(run: Run, onConsume: (payment: string) => void): Plugins['InAppPurchase'] {
    const alive = async (): Promise<void> => {
      if (!run.isAlive) await new Promise(() => {});
    };
    return {
      init: async () => {},
      getProducts: async (ids) => ids.map((productId) => ({ productId })),
      getPurchases: async () => [...this.#held.values()],
      purchase: async (productId) => {
        await alive();
        const purchase = { productId, transactionId: String(++this.#count) };
        this.#held.set(productId, purchase);
        return purchase;
      },
      consume: async (productId) => {
        await alive();
        const purchase = this.#held.get(productId);
        if (!purchase) throw new Error(`Nothing to consume: ${productId}`);
        onConsume(purchase.transactionId);
        this.#held.delete(productId);
        return purchase;
      },
    };
  }

  /** Whether the goods of all payments have been delivered. */
  get isSettled(): boolean {
    return this.#held.size === 0;
  }
}
