import type { UserManager } from '#framework/user/UserManager';
import { UserItemName, UserItemSpec } from '../configs/UserItemConfig';
import { crystalProducts, type PaymentService, type Product } from './products';

/** Sells for crystals. Nobody can pay with money yet. */
export class CrystalPayments implements PaymentService {
  constructor(private readonly userManager: UserManager) {}

  isAvailable(): boolean {
    return false;
  }

  getProducts(): readonly Product[] {
    return crystalProducts;
  }

  /** Price and goods change hands in the same turn, so that a kill loses neither. */
  async purchase({ key, currency, price, payload }: Product): Promise<void> {
    if (currency !== UserItemName.Crystal) throw new Error(`Not for sale: ${key}`);
    const { items } = this.userManager.getCurrentUser();
    const source = { source: 'purchase', product: key };
    if (price > 0)
      items.spend([items.create({ spec: UserItemSpec.Resources, name: currency, amount: price })], source);
    items.charge(
      payload.items.map((item) => items.create(item)),
      source,
    );
  }
}
