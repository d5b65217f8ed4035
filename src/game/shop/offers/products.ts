import type { PricedProduct } from '#framework/shop/purchaseActions';
import type { ItemAmount } from '#framework/user-items/UserItemNames';
import { EnergyPackConfig } from '#game/player/EnergyPackConfig';
import type { StoreGoods } from '#platform/payments/PaymentService';
import { Currency, CurrencyType } from '../CurrencyConfig';
import { EntityProductsConfig, FreeEntityProductsConfig } from './EntityProductsConfig';
import { InventoryConfig } from './InventoryConfig';
import { newbieTag, professionalTag } from './offerItems';
import type { PackId } from './OffersConfig';

export type ProductType =
  | 'inventorySlot'
  | 'energy'
  | 'specialEnergy'
  | 'crystal'
  | 'flashSale'
  | 'offerReroll'
  | 'starter'
  | 'moneyDash';

/** Something that the player can buy. */
export interface Product extends PricedProduct {
  readonly key: string;
  readonly type: ProductType;
  /** The keys of texts, which do not exist yet. */
  readonly title: string;
  readonly description: string;
  readonly payload: {
    readonly items: readonly ItemAmount[];
    /** Additional items that the player gets. */
    readonly extra?: readonly ItemAmount[];
    /** The type of the board item that is sold. */
    readonly entityKey?: string;
    /** The label of a pack in the shop. */
    readonly flag?: 'popular' | 'profit';
  };
}

/** A product that the store sells. It has the price of the catalogue until the store has reported its own. */
export interface MoneyProduct extends Product, StoreGoods {
  readonly key: string;
  currency: string;
  price: number;
}

/** Returns whether the product costs money. All others are paid with crystals. */
export const costsMoney = (product: Product): product is MoneyProduct => 'priceText' in product;

/** The description of a product for the backend and for the statistics. */
export const describeProduct = (product: Product) => {
  const { key, type, currency, price: priceAmount } = product;
  const isForMoney = costsMoney(product);
  return {
    id: key,
    key,
    type,
    currencyType: isForMoney ? CurrencyType.Real : CurrencyType.Game,
    currency,
    price: isForMoney ? product.priceText : priceAmount,
    priceAmount,
  };
};

function wordsOf(type: ProductType) {
  const name = type === 'inventorySlot' ? type : `${type}Pack`;
  return { title: `${name}.title`, description: `${name}.description` };
}

const forCrystals = (
  key: string,
  type: ProductType,
  price: number,
  ...items: readonly ItemAmount[]
): Product => ({ key, type, ...wordsOf(type), currency: 'crystal', price, payload: { items } });

const ENERGY = 100;

/** Replaces the goods of the flash sale by others. */
export const saleExchange = forCrystals('flash_sale_reroll_offer', 'offerReroll', 10, {
  spec: 'offerReroll',
  name: 'flashSale',
  amount: 1,
});

/** All products that are sold for crystals. */
export const productsForCrystals: readonly Product[] = [
  ...[...InventoryConfig.inventorySlotSaleCost].map(([slot, price]) =>
    forCrystals(`inventorySlot${slot}`, 'inventorySlot', price, {
      spec: 'inventory',
      name: 'inventorySlot',
      amount: 1,
    }),
  ),
  forCrystals('energyPackFree', 'energy', 0, { spec: 'resources', name: 'energy', amount: ENERGY }),
  ...EnergyPackConfig.prices.map((price, index) =>
    forCrystals(
      `energyPack${index + 1}`,
      'energy',
      price,
      { spec: 'resources', name: 'energy', amount: ENERGY },
      { spec: 'offers', name: 'energyPack', amount: -1 },
    ),
  ),
  ...[...EntityProductsConfig, ...FreeEntityProductsConfig].map(({ id, price, entityKey }) => {
    const product = forCrystals(id, 'flashSale', price, { spec: 'entities', name: entityKey, amount: 1 });
    return { ...product, payload: { ...product.payload, entityKey } };
  }),
  saleExchange,
];

const forMoney = (
  key: PackId | `hard_currency_offer_${number}`,
  type: ProductType,
  dollars: number,
  items: readonly ItemAmount[],
  flag?: Product['payload']['flag'],
): MoneyProduct => {
  const own = { price: dollars, priceText: `${dollars} ${Currency.USD}` };
  return {
    key,
    type,
    ...wordsOf(type),
    ...own,
    currency: Currency.USD,
    prices: { [Currency.USD]: own },
    isSold: true,
    payload: { items, flag },
  };
};

const crystals = (amount: number) => ({ spec: 'resources', name: 'crystal', amount }) as const;
const energy = (amount: number) => ({ spec: 'resources', name: 'energy', amount }) as const;
const item = (name: string) => ({ spec: 'entities', name, amount: 1 }) as const;

const specialEnergy = (number: 1 | 2 | 3, dollars: number, ...items: readonly ItemAmount[]) =>
  forMoney(`special_energy_offer_${number}`, 'specialEnergy', dollars, [
    ...items,
    { spec: 'offers', name: 'specialEnergyPack', amount: 1 },
  ]);

const crystalPack = (
  number: number,
  dollars: number,
  amount: number,
  flag?: Product['payload']['flag'],
): MoneyProduct => forMoney(`hard_currency_offer_${number}`, 'crystal', dollars, [crystals(amount)], flag);

/** All products that the store sells. Their keys are the ids in the store. */
export const moneyProducts: readonly MoneyProduct[] = [
  specialEnergy(1, 2.99, energy(160), crystals(100)),
  specialEnergy(2, 5.99, energy(320), crystals(200)),
  specialEnergy(3, 14.99, energy(1000), crystals(500)),
  crystalPack(1, 1.99, 100),
  crystalPack(2, 4.99, 260),
  crystalPack(3, 9.99, 570, 'popular'),
  crystalPack(4, 19.99, 1250),
  crystalPack(5, 49.99, 3400),
  crystalPack(6, 99.99, 7500, 'profit'),
  forMoney('starter_offer_1', 'starter', 2.99, [
    crystals(150),
    energy(300),
    item('money-case-1'),
    item('chest-1'),
    { ...newbieTag, amount: 1 },
  ]),
  forMoney('starter_offer_2', 'starter', 9.99, [
    crystals(200),
    energy(600),
    item('chest-2'),
    item('money-case-1'),
    { spec: 'inventory', name: 'freeInventorySlot', amount: 3 },
    { ...professionalTag, amount: 1 },
  ]),
  forMoney('money_dash_offer_1', 'moneyDash', 4.99, [
    crystals(250),
    energy(150),
    item('money-case-1'),
    item('choice-chest-1'),
    { spec: 'offers', name: 'moneyDashPack', amount: -1 },
  ]),
];
