import { EventEmitter, type EventsOf } from '#core/events/EventEmitter';
import { Queue } from '#core/Queue';
import { sleep } from '#core/time/sleep';
import type { ScreenLocker } from '#framework/ui/ScreenLocker';
import { withinLimit } from '#system/limit';
import type { Plugins, StoreProduct, StorePurchase } from '#system/plugins';

/** Something that is sold for money. The catalogue's entry is completed by what the store answers. */
export interface StoreGoods {
  readonly key: string;
  currency: string;
  price: number;
  /** The price with its currency, as the store writes it. */
  priceText: string;
  /** Prices by currency. If the store uses another currency than the catalogue, both prices are kept. */
  prices: Readonly<Record<string, Pick<StoreGoods, 'price' | 'priceText'>>>;
  /** Whether the store sells it. Before the store has answered, this is the value from the catalogue. */
  isSold: boolean;
}

/** A payment, as it is reported to the backend. */
export interface Payment {
  /** The store, such as "google-play". */
  readonly type: string;
  readonly productId: string;
  /** Everything that the store has returned for the payment. */
  readonly payload: object;
  readonly transactionId: string;
}

export interface PaymentServiceOptions<Goods extends StoreGoods> {
  readonly store: Plugins['InAppPurchase'];
  readonly storeType: string;
  /** The store knows a product by this prefix and its key. */
  readonly prefixProductId?: string;
  readonly catalogue: readonly Goods[];
  /** Returns data that is added to a new payment. */
  readonly describe: (goods: Goods) => object;
  readonly screenLocker: ScreenLocker;
  /** By default, the screen is locked until the player has the goods. With `false`, only until the store has answered. */
  readonly unlockByConsume?: boolean;
  /** Resolves when the player touches the game, which the store would prevent if it were open above it. */
  readonly nextTouch: () => Promise<unknown>;
  /**
   * Gives the player the goods, once for each payment, and resolves when they are stored. The store then forgets the
   * payment. The result is `false` if the player had these goods already. After a rejection, the store keeps the
   * payment for another attempt.
   */
  readonly deliver: (payment: Payment, goods: Goods) => Promise<boolean>;
}

/** Seconds that the store has for a question. Only the player may take longer, who is asked for money. */
const PATIENCE = 30;

/** Seconds that the store may take to open above the game. Until then, touches tell nothing. */
const OPENING = 10;

/** Seconds that the store has to report the end after the player is back in the game. */
const LATEST_END = 3;

/** Questions wait for one another, so a store that never answers would block all later ones, and the screen with them. */
const inTime = <Answer>(answer: Promise<Answer>): Promise<Answer> =>
  withinLimit(answer, PATIENCE * 1000, 'The store does not answer');

/** Unlocks the screen before the end of a purchase. */
type Free = (isLate: boolean) => void;

interface Purchase {
  readonly end: Promise<void>;
  /** Resolves when the screen can be unlocked: with `true` if the player is back, but the store has not answered. */
  readonly isLate: Promise<boolean | void>;
}

/**
 * Sells goods for money. The store keeps each payment until its goods are delivered, so that the next start can deliver
 * them if something goes wrong. Some stores do not always report the end of a purchase. The player can then play on, and
 * gets the goods when the store answers.
 */
export class PaymentService<Goods extends StoreGoods = StoreGoods> {
  static readonly EVENT_INIT = 'init';
  static readonly EVENT_PAYMENT_BEGIN = 'paymentBegin';
  /** Announced with the goods, before the store is asked for money. */
  static readonly EVENT_PURCHASE_BEGIN = 'purchaseBegin';
  /** Announced with the goods and the payment, before the backend has confirmed it. */
  static readonly EVENT_PURCHASE_COMPLETE = 'purchaseComplete';
  /** Each of the `…_END` events is announced after a failure, too. */
  static readonly EVENT_PURCHASE_END = 'purchaseEnd';
  /** Announced with the goods and the payment. */
  static readonly EVENT_CONSUME_BEGIN = 'consumeBegin';
  /** Announced with the goods and the payment, after the goods have been stored. */
  static readonly EVENT_CONSUME_COMPLETE = 'consumeComplete';
  static readonly EVENT_CONSUME_END = 'consumeEnd';
  /** Announced when the player can play on, although the store has not answered. */
  static readonly EVENT_PAYMENT_LATE = 'paymentLate';
  static readonly EVENT_PAYMENT_COMPLETE = 'paymentComplete';
  static readonly EVENT_PAYMENT_END = 'paymentEnd';

  readonly events = new EventEmitter<EventsOf<typeof PaymentService>>();
  readonly #options: PaymentServiceOptions<Goods>;
  readonly #goods: readonly Goods[];
  /** What the store is asked without the player. */
  readonly #questions = new Queue();
  readonly #purchases = new Map<Goods, Purchase>();

  constructor(options: PaymentServiceOptions<Goods>) {
    this.#options = options;
    this.#goods = options.catalogue.map((goods) => ({ ...goods }));
  }

  /** Whether anything can be paid with money. */
  isAvailable(): boolean {
    return this.#goods.some(({ isSold }) => isSold);
  }

  /** Always the same objects: offers keep them from the start, and need the store's prices later. */
  getProducts(): readonly Goods[] {
    return this.#goods;
  }

  /** Asks the store what it sells, and at what price. */
  init(): Promise<void> {
    return this.#questions.run(async () => {
      const { store } = this.#options;
      let sold: readonly StoreProduct[] = [];
      try {
        await inTime(store.init());
        sold = await inTime(store.getProducts(this.#goods.map(this.#idOf)));
      } finally {
        for (const goods of this.#goods) complete(goods, this.#find(sold, goods));
        this.events.announce(PaymentService.EVENT_INIT);
      }
    });
  }

  /** Delivers payments from earlier runs, and returns their goods. Payments for unknown goods stay with the store. */
  sync(): Promise<Goods[]> {
    return this.#questions.run(async () => {
      const delivered: Goods[] = [];
      for (const record of await inTime(this.#options.store.getPurchases())) {
        const goods = this.#goods.find((each) => this.#idOf(each) === record.productId);
        // A purchase that is under way delivers what the store keeps for it.
        if (!goods || this.#purchases.has(goods)) continue;
        try {
          if (await this.#handOver(this.#paymentOf(record, goods), goods)) delivered.push(goods);
        } catch (reason) {
          console.warn(`Not delivered: ${goods.key}`, reason);
        }
      }
      return delivered;
    });
  }

  /**
   * Resolves when the player has the goods. Whoever buys the same goods again before that waits for the same purchase,
   * or they would pay twice.
   */
  async purchase(goods: Goods): Promise<void> {
    const { screenLocker } = this.#options;
    let purchase: Purchase;
    try {
      await screenLocker.lock();
      purchase = this.#purchases.get(goods) ?? this.#begin(goods);
      await purchase.isLate;
    } finally {
      await screenLocker.unlock();
    }
    if (await purchase.isLate) this.events.announce(PaymentService.EVENT_PAYMENT_LATE);
    await purchase.end;
  }

  #begin(goods: Goods): Purchase {
    let free!: Free;
    const isFree = new Promise<boolean>((resolve) => (free = resolve));
    const end = this.#sell(goods, free).finally(() => this.#purchases.delete(goods));
    const purchase = { end, isLate: Promise.race([end, isFree]) };
    this.#purchases.set(goods, purchase);
    return purchase;
  }

  async #sell(goods: Goods, free: Free): Promise<void> {
    this.events.announce(PaymentService.EVENT_PAYMENT_BEGIN);
    try {
      await this.#buy(goods, free);
      this.events.announce(PaymentService.EVENT_PAYMENT_COMPLETE);
    } finally {
      this.events.announce(PaymentService.EVENT_PAYMENT_END);
    }
  }

  async #buy(goods: Goods, free: Free): Promise<void> {
    if (await this.#handOver(await this.#pay(goods, free), goods)) return;
    // The store had not forgotten an older payment, whose goods the player has already. Now it has, so the next payment
    // is a new one.
    if (await this.#handOver(await this.#pay(goods, free), goods)) return;
    throw new Error(`The store does not forget the payment for: ${goods.key}`);
  }

  async #pay(goods: Goods, free: Free): Promise<Payment> {
    const { store, describe } = this.#options;
    this.events.announce(PaymentService.EVENT_PURCHASE_BEGIN, goods);
    try {
      // If the store still keeps a payment for these goods, the player does not pay again.
      const held = this.#find(await this.#questions.run(() => inTime(store.getPurchases())), goods);
      if (!held && !goods.isSold) throw new Error(`The store does not sell: ${goods.key}`);
      const record = held ?? { ...(await this.#ask(goods, free)), product: describe(goods) };
      const payment = this.#paymentOf(record, goods);
      this.events.announce(PaymentService.EVENT_PURCHASE_COMPLETE, goods, payment);
      return payment;
    } finally {
      this.events.announce(PaymentService.EVENT_PURCHASE_END);
    }
  }

  /** Asks the player for money. */
  async #ask(goods: Goods, free: Free): Promise<StorePurchase> {
    const { store, unlockByConsume = true } = this.#options;
    const answer = store.purchase(this.#idOf(goods));
    const isLate = await Promise.race([answer.then(() => false), this.#isBack()]);
    if (isLate || !unlockByConsume) free(isLate);
    return answer;
  }

  /** Resolves when the player is back in the game, and the store has had time to report the end. */
  async #isBack(): Promise<true> {
    await sleep(OPENING * 1000);
    await this.#options.nextTouch();
    await sleep(LATEST_END * 1000);
    return true;
  }

  /** Resolves with `false` if the player had these goods already. */
  async #handOver(payment: Payment, goods: Goods): Promise<boolean> {
    const { deliver, store } = this.#options;
    this.events.announce(PaymentService.EVENT_CONSUME_BEGIN, goods, payment);
    try {
      const isNew = await deliver(payment, goods);
      await inTime(store.consume(this.#idOf(goods)));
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
