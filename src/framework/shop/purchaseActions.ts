import { Action } from '../actions/Action';
import type { ActionCaller } from '../actions/ActionCaller';
import { inBackground } from '../inBackground';
import type { UserManager } from '../user/UserManager';
import { CountableUserItem } from '../user-items/CountableUserItem';
import type { UserItemData } from '../user-items/UserItem';

// An action that rejects without a reason has done nothing, without an error: for example, the player has
// cancelled.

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
  readonly adService: { hasAd(): boolean; showAd(): Promise<unknown> };
  /** What the player gets for watching. */
  readonly items?: readonly UserItemData[];
  /** Passed on with the items, for analytics. */
  readonly payload?: object;
}

export class WatchAdAction extends Action {
  constructor(private readonly options: WatchAdActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { userManager, adService, items: rewards, payload } = this.options;
    if (!adService.hasAd()) return nothingDone();
    await adService.showAd();
    if (!Array.isArray(rewards)) return;
    const { items } = userManager.getCurrentUser();
    items.charge(
      rewards.map((reward: UserItemData) => items.create(reward)),
      payload,
    );
  }
}

/** The price of a product. */
export interface PricedProduct {
  /** The name of a user item, or of a currency of the store. */
  readonly currency: string;
  readonly price: number;
}

export interface PurchaseActionOptions<Product> {
  readonly paymentService?: { purchase(product: Product): Promise<unknown> };
  /** Given when the action is run. */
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

/** The product to buy. `closeAfter` is only passed on. */
export interface Purchase {
  readonly product: PricedProduct;
  readonly closeAfter?: unknown;
}

export interface CheckApplicationPurchaseActionOptions {
  readonly caller: ActionCaller<{ purchase: Purchase; noFunds: Purchase }>;
  readonly userManager: UserManager;
  /** Given when the action is run. */
  readonly product?: PricedProduct;
  readonly closeAfter?: unknown;
  /** The spec of the user items with which products are paid. */
  readonly spec?: string;
}

/** Buys a product if the player can pay for it. Otherwise the caller can show where to get more. */
export class CheckApplicationPurchaseAction extends Action {
  readonly #options: CheckApplicationPurchaseActionOptions;

  constructor(options: CheckApplicationPurchaseActionOptions) {
    super();
    this.#options = options;
  }

  override async run(): Promise<void> {
    const { caller, userManager, product, closeAfter, spec = 'currency' } = this.#options;
    if (!product) return nothingDone();
    const means = userManager.getCurrentUser().items.get(spec, product.currency);
    const options = { product, closeAfter };
    // Payments with money are handled by the store.
    if (!means) return caller.run('purchase', options);
    if (means instanceof CountableUserItem && means.amount >= product.price) {
      if (!caller.has('purchase')) return nothingDone();
      return caller.run('purchase', options);
    }
    inBackground(caller.run('noFunds', options));
    return nothingDone();
  }
}

/** Returned by an action that has done nothing. */
// eslint-disable-next-line @typescript-eslint/prefer-promise-reject-errors
export const nothingDone = (): Promise<never> => Promise.reject();
