import type { MoneyProduct } from '../offers/products';

/**
 * Returns the price before a discount in the format of the store. The known price shows where its decimals begin, since
 * "Rp 49.000" contains a point, but no decimals. Returns an empty text if the digits are unclear, or if the pack is
 * free.
 */
export function formerPrice(
  { price, priceText }: Pick<MoneyProduct, 'price' | 'priceText'>,
  discount: number,
): string {
  const [written] = /\d(?:.*\d)?/.exec(priceText) ?? [''];
  const digits = Number(written.replace(/\D/g, ''));
  const decimals = [0, 1, 2, 3].find((count) => Math.round(price * 10 ** count) === digits);
  if (!written || decimals === undefined || discount >= 100) return '';
  const [whole = '', fraction] = ((price / (100 - discount)) * 100).toFixed(decimals).split('.');
  const point = written.at(-decimals - 1) ?? '';
  const [separator = ''] = /\D/.exec(decimals ? written.slice(0, -decimals - 1) : written) ?? [];
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, separator);
  return priceText.replace(written, fraction ? `${grouped}${point}${fraction}` : grouped);
}
