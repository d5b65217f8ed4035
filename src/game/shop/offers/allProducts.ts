import { type MoneyProduct, type Product, productsForCrystals } from './products';

/** Returns everything that is sold for crystals or money, with the prices of the store. */
export const allProducts = (store: { getProducts(): readonly MoneyProduct[] }): readonly Product[] => [
  ...productsForCrystals,
  ...store.getProducts(),
];
