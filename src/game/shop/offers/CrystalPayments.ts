import type { UserManager } from '#framework/user/UserManager';
import { costsMoney, crystalProducts, type PaymentService, type Product } from './products';
import { buyProduct } from './purchases';

/** Sells products for crystals. There are no payments with money yet. */
export class CrystalPayments implements PaymentService {
  constructor(private readonly userManager: UserManager) {}

  isAvailable(): boolean {
    return false;
  }

  getProducts(): readonly Product[] {
    return crystalProducts;
  }

  /** Rejects when the player cannot pay. */
  async purchase(product: Product): Promise<void> {
    const { key } = product;
    if (costsMoney(product)) throw new Error(`Not for sale: ${key}`);
    if (!buyProduct(product, this.userManager.getCurrentUser().items))
      throw new Error(`Not enough crystals for: ${key}`);
  }
}
