import { Button } from '#engine/controls/Button';
import type { Node } from '#engine/nodes/Node';
import { has, type Part } from '#engine/scenes/tree';
import { paysOnce } from '#game/kit/buttons/DoubleTapFilter';
import { buys, EventComponent } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { once } from '#game/kit/buttons/once';
import { button, type ButtonOptions } from '#game/kit/pieces/buttons';
import { signs } from '#game/kit/pieces/signs';
import type { Words } from '#game/kit/pieces/texts';
import { type GameOffer, productOf } from './offers/createOfferFactory';
import { costsMoney } from './offers/products';

export interface Price extends Pick<ButtonOptions, 'face' | 'signs'> {
  readonly words: Words;
  /** The key of the product. An advertisement has none. */
  readonly product?: string;
}

const free: Words = { key: 'free' };

export function priceOf(offer: GameOffer): Price {
  if (offer.type === 'ad') return { words: free, face: 'purple', signs: [signs.film] };
  const product = productOf(offer);
  if (!product) return { words: free };
  const { key, price } = product;
  if (!price) return { words: free, product: key };
  return costsMoney(product)
    ? { words: product.priceText, product: key }
    : { words: String(price), signs: [signs.crystal], product: key };
}

/** A button with a price. It is disabled until the purchase has ended, and can be pressed again after a failure. */
export function buyButton(
  { words, product, ...look }: Price,
  buy: () => Promise<unknown>,
  options: Omit<ButtonOptions, 'click'>,
  ...parts: readonly Part[]
): Node {
  const press =
    product === undefined ? has(EventComponent, { sender: EventScreenActions.Ad }) : buys(product);
  const node = button(words, { ...options, ...look }, press, paysOnce, ...parts);
  const control = node.need(Button);
  control.clicks = [() => once(control, buy)];
  return node;
}
