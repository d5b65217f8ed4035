import { HttpClientRequestError } from '#core/http/HttpClientRequestError';
import { nothingDone } from '#framework/shop/purchaseActions';
import type { UserManager } from '#framework/user/UserManager';
import type { PaymentService } from '#platform/payments/PaymentService';
import { costsMoney, type MoneyProduct, type Product } from '../offers/products';
import { buyProduct } from '../offers/purchases';

export interface CashDeskOptions {
  readonly userManager: UserManager;
  readonly paymentService: Pick<PaymentService<MoneyProduct>, 'purchase'>;
  /** Called if the player has paid, but the backend does not confirm the payment. */
  readonly onRefusal: () => void;
}

/** Sells products. Crystals are taken at once, and money is paid through the store. */
export class CashDesk {
  constructor(private readonly options: CashDeskOptions) {}

  /** Rejects if the player does not get the product. */
  async purchase(product: Product): Promise<void> {
    const { userManager, paymentService, onRefusal } = this.options;
    if (costsMoney(product))
      try {
        await paymentService.purchase(product);
      } catch (error) {
        if (!(error instanceof HttpClientRequestError)) throw error;
        onRefusal();
        return nothingDone();
      }
    else if (!buyProduct(product, userManager.getCurrentUser().items))
      throw new Error(`Not enough crystals for: ${product.key}`);
  }
}
