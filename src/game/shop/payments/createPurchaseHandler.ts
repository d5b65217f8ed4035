import type { ServiceGateway } from '#framework/gateway/ServiceGateway';
import type { Autosave } from '#framework/storage/Autosave';
import type { ProgressGateway } from '#framework/sync/ProgressGateway';
import type { UserManager } from '#framework/user/UserManager';
import { UserItemSpec } from '#game/player/UserItemConfig';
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

/**
 * Gives what the backend confirms as paid, and waits until a restart would find it. The payment is noted among the
 * player's items, so it is stored with its goods or not at all: however long the store keeps it, they come once.
 */
export const createPurchaseHandler =
  ({
    userManager,
    gateway,
    autosave,
    progress,
  }: PurchaseHandlerOptions): PaymentServiceOptions<MoneyProduct>['deliver'] =>
  async (payment, product) => {
    const { items } = userManager.getCurrentUser();
    const { type, transactionId: name } = payment;
    const isNew = !items.has(UserItemSpec.Payments, name);
    if (isNew) {
      await gateway.submit(`/purchase/${encodeURIComponent(type)}`, payment);
      giveGoods(product, items);
      // Those that the store does not number cannot be told apart.
      if (name) items.add({ spec: UserItemSpec.Payments, name });
      if (!items.has(payerTag.spec, payerTag.name)) items.add(payerTag);
    }
    // A device without room refuses them: then the backend has to have them.
    if (!(await autosave.save())) await progress.flush();
    return isNew;
  };
