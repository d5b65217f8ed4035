import { EventEmitter, type EventsOf } from '#core/events/EventEmitter';
import { Queue } from '#core/Queue';
import type { ScreenLocker } from '#framework/ui/ScreenLocker';
import type { Plugins, StoreProduct, StorePurchase } from '#system/plugins';

/** Something that is sold for money. The store completes what the catalogue says. */
export interface StoreGoods {
  readonly key: string;
  currency: string;
  price: number;
  /** As the store writes it, with the currency. */
  priceText: string;
  /** By currency: that of the catalogue stays when the store has another. */
  prices: Readonly<Record<string, Pick<StoreGoods, 'price' | 'priceText'>>>;
  /** Until the store has answered, the catalogue holds. */
  isSold: boolean;
}

/** A payment, as the backend is told of it. */
export interface Payment {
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
  /** Stands before the key in the names that the store knows. */
  readonly prefixProductId?: string;
  readonly catalogue: readonly Goods[];
  /** Added to a new payment. */
  readonly describe: (goods: Goods) => object;
  readonly screenLocker: ScreenLocker;
  /**
   * Gives the player what was paid for, once for each payment. Resolves with whether it was now, when the goods are
   * stored: the store forgets the payment then. After a rejection it keeps the payment, for another time.
   */
  readonly deliver: (payment: Payment, goods: Goods) => Promise<boolean>;
}

/**
 * Sells for money. A payment stays with the store until its goods have arrived: whatever happens in between, the next
 * start finds it there. Payments run one after another, as two at once would both deliver the one that the store holds.
 */
export class PaymentService<Goods extends StoreGoods = StoreGoods> {
  static readonly EVENT_INIT = 'init';
  static readonly EVENT_PAYMENT_BEGIN = 'paymentBegin';
  /** Announced with the goods, before the store is asked for money. */
  static readonly EVENT_PURCHASE_BEGIN = 'purchaseBegin';
  /** Announced with the goods and the payment, before the backend has confirmed it. */
  static readonly EVENT_PURCHASE_COMPLETE = 'purchaseComplete';
  /** Each end is announced after a failure, too. */
  static readonly EVENT_PURCHASE_END = 'purchaseEnd';
  /** Announced with the goods and the payment. */
  static readonly EVENT_CONSUME_BEGIN = 'consumeBegin';
  /** Announced with the goods and the payment, when the player has the goods for good. */
  static readonly EVENT_CONSUME_COMPLETE = 'consumeComplete';
  static readonly EVENT_CONSUME_END = 'consumeEnd';
  static readonly EVENT_PAYMENT_COMPLETE = 'paymentComplete';
  static readonly EVENT_PAYMENT_END = 'paymentEnd';

  readonly events = new EventEmitter<EventsOf<typeof PaymentService>>();
  readonly #options: PaymentServiceOptions<Goods>;
  readonly #goods: readonly Goods[];
  readonly #payments = new Queue();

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
    return this.#payments.run(async () => {
      const { store } = this.#options;
      let sold: readonly StoreProduct[] = [];
      try {
        await store.init();
        sold = await store.getProducts(this.#goods.map(this.#idOf));
      } finally {
        for (const goods of this.#goods) complete(goods, this.#find(sold, goods));
        this.events.announce(PaymentService.EVENT_INIT);
      }
    });
  }

  /** Delivers what was paid for in an earlier run, and tells what. The rest stays with the store. */
  sync(): Promise<Goods[]> {
    return this.#payments.run(async () => {
      const delivered: Goods[] = [];
      for (const record of await this.#options.store.getPurchases()) {
        const goods = this.#goods.find((each) => this.#idOf(each) === record.productId);
        if (!goods) continue;
        try {
          if (await this.#handOver(this.#paymentOf(record, goods), goods)) delivered.push(goods);
        } catch (reason) {
          console.warn(`Not delivered: ${goods.key}`, reason);
        }
      }
      return delivered;
    });
  }

  /** Resolves when the player has the goods. The screen is locked from the first moment to the last. */
  async purchase(goods: Goods): Promise<void> {
    const { screenLocker } = this.#options;
    this.events.announce(PaymentService.EVENT_PAYMENT_BEGIN);
    try {
      await screenLocker.lock();
      await this.#payments.run(() => this.#buy(goods));
      this.events.announce(PaymentService.EVENT_PAYMENT_COMPLETE);
    } finally {
      this.events.announce(PaymentService.EVENT_PAYMENT_END);
      await screenLocker.unlock();
    }
  }

  async #buy(goods: Goods): Promise<void> {
    if (await this.#handOver(await this.#pay(goods), goods)) return;
    // The store has only now forgotten a payment whose goods had come before. The player wants them once more.
    if (await this.#handOver(await this.#pay(goods), goods)) return;
    throw new Error(`The store does not forget the payment for: ${goods.key}`);
  }

  async #pay(goods: Goods): Promise<Payment> {
    const { store, describe } = this.#options;
    this.events.announce(PaymentService.EVENT_PURCHASE_BEGIN, goods);
    try {
      // What the store still holds has been paid for. A store that does not answer this would not answer a payment either.
      const held = this.#find(await store.getPurchases(), goods);
      if (!held && !goods.isSold) throw new Error(`The store does not sell: ${goods.key}`);
      const record = held ?? { ...(await store.purchase(this.#idOf(goods))), product: describe(goods) };
      const payment = this.#paymentOf(record, goods);
      this.events.announce(PaymentService.EVENT_PURCHASE_COMPLETE, goods, payment);
      return payment;
    } finally {
      this.events.announce(PaymentService.EVENT_PURCHASE_END);
    }
  }

  /** Resolves with whether the goods have come now, and not before. */
  async #handOver(payment: Payment, goods: Goods): Promise<boolean> {
    const { deliver, store } = this.#options;
    this.events.announce(PaymentService.EVENT_CONSUME_BEGIN, goods, payment);
    try {
      const isNew = await deliver(payment, goods);
      await store.consume(this.#idOf(goods));
      this.events.announce(PaymentService.EVENT_CONSUME_COMPLETE, goods, payment);
      return isNew;
    } finally {
      this.events.announce(PaymentService.EVENT_CONSUME_END);
    }
  }

  readonly #idOf = ({ key }: StoreGoods): string => (this.#options.prefixProductId ?? '') + key;

  #find<Found extends { productId: string }>(records: readonly Found[], goods: Goods): Found | undefined {
    return records.find(({ productId }) => productId === this.#idOf(goods));
  }

  #paymentOf(payload: StorePurchase, { key: productId }: Goods): Payment {
    const { transactionId } = payload;
    return { type: this.#options.storeType, productId, payload, transactionId };
  }
}

/** Takes over the store's price, if it has one of its own. */
function complete(goods: StoreGoods, sold: StoreProduct | undefined): void {
  goods.isSold = sold !== undefined;
  const { currencyCode, price: priceText, priceMicros } = sold ?? {};
  if (currencyCode === undefined || priceText === undefined || priceMicros === undefined) return;
  const own = { price: Math.round(priceMicros / 10_000) / 100, priceText };
  Object.assign(goods, own, { currency: currencyCode, prices: { ...goods.prices, [currencyCode]: own } });
}
