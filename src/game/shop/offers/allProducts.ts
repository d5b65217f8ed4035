import { type MoneyProduct, type Product, productsForCrystals } from './products';

/** All that is sold, for crystals or for money, with the prices that the store has told. */
export const allProducts = (store: { getProducts(): readonly MoneyProduct[] }): readonly Product[] => [
  ...productsForCrystals,
  ...store.getProducts(),
];
