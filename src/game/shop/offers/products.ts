import type { PricedProduct } from '#framework/shop/purchaseActions';
import type { ItemAmount } from '#framework/user-items/UserItemNames';
import { EnergyPackConfig } from '#game/player/EnergyPackConfig';
import { UserItemName } from '#game/player/UserItemConfig';
import { InventoryConfig } from './InventoryConfig';
import { EntityProductsConfig, FreeEntityProductsConfig } from './EntityProductsConfig';

/** Something that the player can buy. */
export interface Product extends PricedProduct {
  readonly key: string;
  readonly payload: {
    readonly items: readonly ItemAmount[];
    /** The board item that is sold. */
    readonly entityKey?: string;
  };
}

/** Everything else is paid with crystals. */
export const costsMoney = ({ currency }: Pick<Product, 'currency'>): boolean =>
  currency !== UserItemName.Crystal;

/** Knows what can be bought. */
export interface PaymentService {
  /** Whether the player can pay with money. */
  isAvailable(): boolean;
  getProducts(): readonly Product[];
  purchase(product: Product): Promise<void>;
}

const forCrystals = (key: string, price: number, ...items: readonly ItemAmount[]): Product => ({
  key,
  currency: 'crystal',
  price,
  payload: { items },
});

const ENERGY = 100;

/** Brings other goods into the flash sale. */
export const saleExchange = forCrystals('flash_sale_reroll_offer', 10, {
  spec: 'offerReroll',
  name: 'flashSale',
  amount: 1,
});

/** All that is sold for crystals. */
export const crystalProducts: readonly Product[] = [
  ...[...InventoryConfig.inventorySlotSaleCost].map(([slot, price]) =>
    forCrystals(`inventorySlot${slot}`, price, { spec: 'inventory', name: 'inventorySlot', amount: 1 }),
  ),
  forCrystals('energyPackFree', 0, { spec: 'resources', name: 'energy', amount: ENERGY }),
  ...EnergyPackConfig.prices.map((price, index) =>
    forCrystals(
      `energyPack${index + 1}`,
      price,
      { spec: 'resources', name: 'energy', amount: ENERGY },
      { spec: 'offers', name: 'energyPack', amount: -1 },
    ),
  ),
  ...[...EntityProductsConfig, ...FreeEntityProductsConfig].map(({ id, price, entityKey }) => ({
    key: id,
    currency: 'crystal',
    price,
    payload: { items: [{ spec: 'entities', name: entityKey, amount: 1 } as const], entityKey },
  })),
  saleExchange,
];
