import { Action, type ActionOptions } from '../actions/Action';
import { inBackground } from '../inBackground';
import { CountableUserItem } from '../user-items/CountableUserItem';
import type { UserItemData } from '../user-items/UserItem';
import type { UserManager } from '../user/UserManager';

// An action that rejects without a reason tells whoever has run it that nothing was done, and that this is no fault.

/** Resolves with whether the action has done something. */
export async function isDone(action: Promise<unknown> | undefined): Promise<boolean> {
  try {
    await action;
    return true;
  } catch (reason) {
    if (reason !== undefined) throw reason;
    return false;
  }
}

export interface WatchAdActionOptions {
  readonly userManager: UserManager;
  readonly adService: { hasAd(): boolean; watchAd(): Promise<unknown> };
  /** What the player gets for it. */
  readonly items?: readonly UserItemData[];
  /** Goes with the grant, into the books. */
  readonly payload?: object;
}

export class WatchAdAction extends Action {
  constructor(private readonly options: WatchAdActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { userManager, adService, items: rewards, payload } = this.options;
    if (!adService.hasAd()) return nothingDone();
    await adService.watchAd();
    if (!Array.isArray(rewards)) return;
    const { items } = userManager.getCurrentUser();
    items.charge(
      rewards.map((reward: UserItemData) => items.create(reward)),
      payload,
    );
  }
}

/** What is to be bought, as far as its price is concerned. */
export interface PricedProduct {
  /** The name of a user item, or that of money. */
  readonly currency: string;
  readonly price: number;
}

export interface PurchaseActionOptions<Product> {
  readonly paymentService?: { purchase(product: Product): Promise<unknown> };
  /** Comes with the run. */
  readonly product?: Product;
}

export class PurchaseAction<Product> extends Action {
  constructor(private readonly options: PurchaseActionOptions<Product>) {
    super();
  }

  override async run(): Promise<unknown> {
    const { paymentService, product } = this.options;
    return paymentService && product ? paymentService.purchase(product) : nothingDone();
  }
}

export interface CheckApplicationPurchaseActionOptions extends ActionOptions {
  readonly userManager: UserManager;
  /** Comes with the run. */
  readonly product?: PricedProduct;
  readonly closeAfter?: unknown;
  /** Of the user items that products are paid with. */
  readonly spec?: string;
}

/** Buys what the player can pay for; without the means it says where to get them. */
export class CheckApplicationPurchaseAction extends Action {
  static readonly CALLER_PURCHASE = 'purchase';
  static readonly CALLER_NO_FUNDS = 'noFunds';

  readonly #options: CheckApplicationPurchaseActionOptions;

  constructor(options: CheckApplicationPurchaseActionOptions) {
    super(options);
    this.#options = options;
  }

  override async run(): Promise<void> {
    const { userManager, product, closeAfter, spec = 'currency' } = this.#options;
    if (!product) return nothingDone();
    const means = userManager.getCurrentUser().items.get(spec, product.currency);
    const options = { product, closeAfter };
    // Money is no user item: the store sees to that.
    if (!means) return this.caller?.run(CheckApplicationPurchaseAction.CALLER_PURCHASE, options);
    if (means instanceof CountableUserItem && means.amount >= product.price) {
      if (!this.caller?.has(CheckApplicationPurchaseAction.CALLER_PURCHASE)) return nothingDone();
      return this.caller.run(CheckApplicationPurchaseAction.CALLER_PURCHASE, options);
    }
    const asking = this.caller?.run(CheckApplicationPurchaseAction.CALLER_NO_FUNDS, options);
    if (asking) inBackground(asking);
    return nothingDone();
  }
}

// eslint-disable-next-line @typescript-eslint/prefer-promise-reject-errors
const nothingDone = (): Promise<never> => Promise.reject();
