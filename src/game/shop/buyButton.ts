import { Button } from '#engine/controls/Button';
import type { Node } from '#engine/nodes/Node';
import type { Part } from '#engine/scenes/tree';
import { once } from '#game/kit/buttons/once';
import { button, type ButtonOptions } from '#game/kit/pieces/buttons';
import { signs } from '#game/kit/pieces/signs';
import type { Words } from '#game/kit/pieces/texts';
import { type GameOffer, productOf } from './offers/createOfferFactory';
import { costsMoney } from './offers/products';

export interface Price extends Pick<ButtonOptions, 'face' | 'signs'> {
  readonly words: Words;
}

const free: Words = { key: 'free' };

export function priceOf(offer: GameOffer): Price {
  if (offer.type === 'ad') return { words: free, face: 'purple', signs: [signs.film] };
  const product = productOf(offer);
  if (!product?.price) return { words: free };
  return costsMoney(product)
    ? { words: product.priceText }
    : { words: String(product.price), signs: [signs.crystal] };
}

/** Tells what something costs. It rests until the purchase has ended, and works again after a refusal. */
export function buyButton(
  { words, ...look }: Price,
  buy: () => Promise<unknown>,
  options: Omit<ButtonOptions, 'click'>,
  ...parts: readonly Part[]
): Node {
  const node = button(words, { ...options, ...look }, ...parts);
  const press = node.need(Button);
  press.clicks = [() => once(press, buy)];
  return node;
}
