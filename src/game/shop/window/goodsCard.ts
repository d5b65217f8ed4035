import type { Node } from '#engine/nodes/Node';
import { explains } from '#game/kit/buttons/EventComponent';
import { ignoresLateTaps } from '#game/kit/buttons/ignoresLateTaps';
import { roundButton } from '#game/kit/pieces/buttons';
import { card } from '#game/kit/pieces/cards';
import { item } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { buyButton, priceOf } from '../buyButton';
import { contentOf, type GameOffer } from '../offers/createOfferFactory';
import type { Clerk } from './Shelf';

export const CARD = { width: 212, height: 320 };
/** The size of the buttons on cards. */
export const CARD_BUTTON = { width: 188, height: 92, size: 33 };

/** The card for a board item, with the number of pieces. */
export function goodsCard(offer: GameOffer, clerk: Clerk): Node {
  const { amount, state } = offer;
  const entityKey = contentOf(offer)?.entityKey ?? '';
  const isLeft = amount > 0;
  const picture = item(entityKey, 124, { y: 34, opacity: isLeft ? 255 : 100 });
  const buy = () => clerk.buy(offer, picture);
  return card(
    isLeft ? 'cream' : 'sand',
    CARD,
    picture,
    ...(isLeft
      ? [
          text(
            { key: 'left_amount', params: { amount } },
            { size: 26, isQuiet: true, x: -24, y: 124, width: 140, height: 36 },
          ),
          buyButton(
            priceOf(offer),
            buy,
            { ...CARD_BUTTON, y: -100, isOff: state !== 'available' },
            // The button for an advertisement takes the place of the one for the free case.
            ...(offer.type === 'ad' ? [ignoresLateTaps] : []),
          ),
        ]
      : [text({ key: 'unavailable_product' }, { size: 28, isQuiet: true, y: -98, width: 180, height: 40 })]),
    roundButton(
      'info',
      { click: () => clerk.explain(entityKey), size: 50, x: 72, y: 122 },
      explains(entityKey),
    ),
  );
}
