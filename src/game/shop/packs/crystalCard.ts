import { colour } from '#content/palette';
import type { Node } from '#engine/nodes/Node';
import { picture } from '#engine/scenes/tree';
import { card } from '#game/kit/pieces/cards';
import { flag } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { buyButton, priceOf } from '../buyButton';
import { contentOf, type GameOffer } from '../offers/createOfferFactory';
import { CARD, CARD_BUTTON } from '../window/goodsCard';
import type { Clerk } from '../window/Shelf';

/** The pictures of the packs, from the smallest to the largest. */
const heaps = [
  'windows/gems-1',
  'windows/gems-2',
  'windows/gems-3',
  'windows/gems-4',
  'windows/gems-5',
  'windows/gems-6',
] as const;

const flags = {
  popular: () => flag({ key: 'window.shop.popular' }, 'orange', { y: 152 }),
  profit: () => flag({ key: 'window.shop.profit' }, 'red', { y: 152 }),
};

/** The card for a pack of crystals. `place` is its position, counted from the smallest pack. */
export function crystalCard(offer: GameOffer, place: number, clerk: Clerk): Node {
  const { items = [], flag: kind } = contentOf(offer) ?? {};
  const heap = icon(heaps[place] ?? heaps[0], 152, { y: 68 });
  return card(
    'cream',
    CARD,
    picture('resources/common/glow', { y: 62, width: 200, height: 200, color: colour('gold'), opacity: 110 }),
    heap,
    text(String(items[0]?.amount), { size: 40, over: 'purple', y: -26 }),
    buyButton(priceOf(offer), () => clerk.buy(offer, heap), { ...CARD_BUTTON, y: -100 }),
    ...(kind ? [flags[kind]()] : []),
  );
}
