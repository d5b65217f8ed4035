import { expect, test } from 'vitest';
import { formerPrice } from './formerPrice';

test.each([
  ['1.99 USD', 1.99, '9.95 USD'],
  ['$5', 5, '$25'],
  ['4,99 €', 4.99, '24,95 €'],
  ['1.299,00 €', 1299, '6.495,00 €'],
  ['₩5,900', 5900, '₩29,500'],
  ['Rp 49.000', 49_000, 'Rp 245.000'],
  ['KWD 0.920', 0.92, 'KWD 4.600'],
  ['١٫٩٩', 1.99, ''],
])('a price of %s with a discount of 80 percent was %s before', (priceText, price, expected) => {
  expect(formerPrice({ price, priceText }, 80)).toBe(expected);
});

test('a pack that is free has no former price', () => {
  expect(formerPrice({ price: 5, priceText: '$5' }, 100)).toBe('');
});
