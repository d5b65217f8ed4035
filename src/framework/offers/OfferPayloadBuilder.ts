import type { ItemRef } from '../user-items/UserItemNames';
import type { ItemOwners } from './itemOfferStates';
import { UserItemTimer } from './OfferTimer';

/** Creates the payload of an offer from its record. This base class uses the record's payload as it is. */
export class OfferPayloadBuilder<Content extends object> {
  build(content: Content): object {
    return content;
  }
}

export interface PurchaseContent<Product extends { readonly key: string }> {
  readonly product: Product['key'];
  /** An item of the player whose `expireAt` is the end of the offer. */
  readonly timer?: ItemRef & { readonly type: 'userItem' };
}

export interface PurchasePayload<Product> {
  readonly product: Product | null;
  readonly timer: UserItemTimer | null;
}

export interface PurchaseOfferPayloadBuilderOptions<Product> {
  readonly paymentService: { getProducts(): readonly Product[] };
  readonly userManager: ItemOwners;
}

/** Finds the product to buy, which the store may still complete. */
export class PurchaseOfferPayloadBuilder<
  Product extends { readonly key: string },
> extends OfferPayloadBuilder<PurchaseContent<Product>> {
  readonly #options: PurchaseOfferPayloadBuilderOptions<Product>;

  constructor(options: PurchaseOfferPayloadBuilderOptions<Product>) {
    super();
    this.#options = options;
  }

  override build(content: PurchaseContent<Product>): PurchasePayload<Product> {
    const { paymentService, userManager } = this.#options;
    const { product, timer } = content;
    return {
      ...content,
      product: paymentService.getProducts().find(({ key }) => key === product) ?? null,
      timer:
        timer?.type === 'userItem'
          ? new UserItemTimer({ ...timer, userItemManager: userManager.getCurrentUser().items })
          : null,
    };
  }
}
