import { EventEmitter, type EventsOf } from '#core/events/EventEmitter';
import type { ScreenLocker } from '#framework/ui/ScreenLocker';
import type { Plugins, StoreProduct, StorePurchase } from '#system/plugins';

/** Something that is sold for money. The store completes what the catalogue says. */
export interface StoreGoods {
  /** The store knows it by the same name. */
  readonly key: string;
  currency: string;
  price: number;
  /** As the store writes it, with the currency. */
  priceText: string;
  /** Until the store has answered, the catalogue holds. */
  isSold: boolean;
}

/** A payment, as the backend is told of it. */
export interface Purchase {
  /** The store, such as "google-play". */
  readonly type: string;
  readonly productId: string;
  /** All that the store says of it. */
  readonly payload: object;
  readonly transactionId: string;
}

export interface PaymentServiceOptions<Goods extends StoreGoods> {
  readonly store: Plugins['InAppPurchase'];
  readonly storeType: string;
  readonly catalogue: readonly Goods[];
  /** Added to a new payment. */
  readonly describe: (goods: Goods) => object;
  readonly screenLocker: ScreenLocker;
  /**
   * Gives the player what was paid for. The store forgets the payment when this resolves, so the goods must be stored by
   * then. After a rejection it keeps the payment, for another time.
   */
  readonly deliver: (purchase: Purchase, goods: Goods) => Promise<void>;
}

/**
 * Sells for money. A payment stays with the store until its goods have arrived: whatever happens in between, the next
 * start finds it there. Payments run one after another, as two at once would both deliver the one that the store holds.
 */
export class PaymentService<Goods extends StoreGoods = StoreGoods> {
  static readonly EVENT_INIT = 'init';
  static readonly EVENT_PAYMENT_BEGIN = 'paymentBegin';
  /** Announced with the goods and the payment, before the backend has confirmed it. */
  static readonly EVENT_PURCHASE_COMPLETE = 'purchaseComplete';
  /** Announced with the goods and the payment, when the player has the goods for good. */
  static readonly EVENT_CONSUME_COMPLETE = 'consumeComplete';
  static readonly EVENT_PAYMENT_END = 'paymentEnd';

  readonly events = new EventEmitter<EventsOf<typeof PaymentService>>();
  readonly #options: PaymentServiceOptions<Goods>;
  readonly #goods: readonly Goods[];
  /** Payments whose goods the player has, while the store still keeps them. */
  readonly #delivered = new Set<string>();
  #last: Promise<unknown> = Promise.resolve();

  constructor(options: PaymentServiceOptions<Goods>) {
    this.#options = options;
    this.#goods = options.catalogue.map((goods) => ({ ...goods }));
  }

  /** Whether anything can be paid with money. */
  isAvailable(): boolean {
    return this.#goods.some(({ isSold }) => isSold);
  }

  /** The same objects for the whole run: offers hold them from the start, and see the prices of the store. */
  getProducts(): readonly Goods[] {
    return this.#goods;
  }

  /** Asks the store what it sells, and at what price. */
  init(): Promise<void> {
    return this.#inTurn(async () => {
      const { store } = this.#options;
      let sold: readonly StoreProduct[] = [];
      try {
        await store.init();
        sold = await store.getProducts(this.#goods.map(({ key }) => key));
      } finally {
        for (const goods of this.#goods) complete(goods, sold);
        this.events.announce(PaymentService.EVENT_INIT);
      }
    });
  }

  /** Delivers what was paid for in an earlier run. What cannot be delivered yet stays with the store. */
  sync(): Promise<void> {
    return this.#inTurn(async () => {
      for (const record of await this.#options.store.getPurchases()) {
        const goods = this.#goods.find(({ key }) => key === record.productId);
        if (!goods) continue;
        await this.#handOver(this.#purchaseOf(record), goods).catch((reason: unknown) =>
          console.warn(`Not delivered: ${goods.key}`, reason),
        );
      }
    });
  }

  /** Resolves when the player has the goods. The screen is locked from the first moment to the last. */
  async purchase(goods: Goods): Promise<void> {
    const { screenLocker } = this.#options;
    this.events.announce(PaymentService.EVENT_PAYMENT_BEGIN);
    try {
      await screenLocker.lock();
      await this.#inTurn(() => this.#buy(goods));
    } finally {
      this.events.announce(PaymentService.EVENT_PAYMENT_END);
      await screenLocker.unlock();
    }
  }

  async #buy(goods: Goods): Promise<void> {
    const { store, describe } = this.#options;
    // What the store still holds has been paid for. A store that does not answer this would not answer a payment either.
    const held = (await store.getPurchases()).find(({ productId }) => productId === goods.key);
    if (!held && !goods.isSold) throw new Error(`The store does not sell: ${goods.key}`);
    const purchase = this.#purchaseOf(
      held ?? { ...(await store.purchase(goods.key)), product: describe(goods) },
    );
    this.events.announce(PaymentService.EVENT_PURCHASE_COMPLETE, goods, purchase);
    await this.#handOver(purchase, goods);
  }

  async #handOver(purchase: Purchase, goods: Goods): Promise<void> {
    const { transactionId } = purchase;
    if (!this.#delivered.has(transactionId)) await this.#options.deliver(purchase, goods);
    this.#delivered.add(transactionId);
    await this.#options.store.consume(goods.key);
    this.events.announce(PaymentService.EVENT_CONSUME_COMPLETE, goods, purchase);
  }

  #purchaseOf(payload: StorePurchase): Purchase {
    const { productId, transactionId } = payload;
    return { type: this.#options.storeType, productId, payload, transactionId };
  }

  #inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = this.#last.then(work);
    this.#last = result.catch(() => {});
    return result;
  }
}

/** Takes over the store's price, if it has one of its own. */
function complete(goods: StoreGoods, sold: readonly StoreProduct[]): void {
  const found = sold.find(({ productId }) => productId === goods.key);
  goods.isSold = found !== undefined;
  const { currencyCode, price, priceMicros } = found ?? {};
  if (currencyCode === undefined || price === undefined || priceMicros === undefined) return;
  goods.currency = currencyCode;
  goods.price = Math.round(priceMicros / 10_000) / 100;
  goods.priceText = price;
}
