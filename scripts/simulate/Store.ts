import type { Plugins, StorePurchase } from '#system/plugins';
import type { Run } from './Run';

/** Takes money, and remembers each payment until the game has delivered what it was for. */
export class Store {
  readonly #held = new Map<string, StorePurchase>();
  #count = 0;

  /** As one run of the game sees it. Nothing that a dead one asks for happens. */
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

  /** Whether everything that has been paid for has been delivered. */
  get isSettled(): boolean {
    return this.#held.size === 0;
  }
}
