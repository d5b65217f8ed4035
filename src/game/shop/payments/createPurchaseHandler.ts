import type { ServiceGateway } from '#framework/gateway/ServiceGateway';
import type { Autosave } from '#framework/storage/Autosave';
import type { ProgressGateway } from '#framework/sync/ProgressGateway';
import type { UserManager } from '#framework/user/UserManager';
import type { PaymentServiceOptions } from '#platform/payments/PaymentService';
import { payerTag } from '../offers/offerItems';
import type { MoneyProduct } from '../offers/products';
import { giveGoods } from '../offers/purchases';

export interface PurchaseHandlerOptions {
  readonly userManager: UserManager;
  readonly gateway: Pick<ServiceGateway, 'submit'>;
  readonly autosave: Pick<Autosave, 'save'>;
  readonly progress: Pick<ProgressGateway, 'flush'>;
}

/** Gives what the backend confirms as paid, and waits until a restart would find it. */
export const createPurchaseHandler =
  ({
    userManager,
    gateway,
    autosave,
    progress,
  }: PurchaseHandlerOptions): PaymentServiceOptions<MoneyProduct>['deliver'] =>
  async (purchase, product) => {
    await gateway.submit(`/purchase/${encodeURIComponent(purchase.type)}`, purchase);
    const { items } = userManager.getCurrentUser();
    giveGoods(product, items);
    if (!items.has(payerTag.spec, payerTag.name)) items.add(payerTag);
    // A device without room refuses them: then the backend has to have them.
    if (!(await autosave.save())) await progress.flush();
  };
