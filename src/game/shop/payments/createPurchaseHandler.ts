import type { ServiceGateway } from '#framework/gateway/ServiceGateway';
import { inBackground } from '#framework/inBackground';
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
 * Gives the player the goods of a payment that the backend has confirmed, and waits until they are saved. The payment
 * is stored together with them among the player's items. Even if the store reports it again, the player gets the goods
 * only once.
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
      // Payments without a number cannot be told apart, so they are not stored.
      if (name) items.add({ spec: UserItemSpec.Payments, name });
      if (!items.has(payerTag.spec, payerTag.name)) items.add(payerTag);
    }
    const isStored = await autosave.save();
    // The backend gets the goods now, and not some seconds later: the player may go on with another device.
    const sent = progress.flush();
    // If the device has no space for the data, they must reach the backend.
    if (isStored) inBackground(sent);
    else await sent;
    return isNew;
  };
