import type { Node } from '#engine/nodes/Node';
import { has } from '#engine/scenes/tree';
import { card } from '#game/kit/pieces/cards';
import { icon } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { buyButton } from '../buyButton';
import { countdownOf } from '../countdownOf';
import type { Clerk } from '../window/Shelf';
import { lineWidth } from '../window/shopLayout';
import { PackEnd } from './PackEnd';
import { prizes, seal, struckPrice } from './packPieces';
import type { Pack } from './Packs';

/** The card of a pack in the shop. It has the whole width of a phone. */
export function packCard(pack: Pack, clerk: Clerk): Node {
  const { offer, title, face, price, getTime } = pack;
  const illustration = icon(pack.picture, 200, { x: -208, y: 14 });
  return card(
    face,
    { width: lineWidth(720), height: 324 },
    illustration,
    seal(pack, { x: -276, y: 122 }),
    text({ key: title }, { size: 42, over: face, x: 114, y: 112, width: 400, height: 56 }),
    prizes(pack, 78, 410, { x: 114, y: 30 }),
    struckPrice(pack, { x: -26, y: -84 }),
    buyButton(price, () => clerk.buy(offer, illustration), { x: 178, y: -84, width: 236 }),
    countdownOf({ getTime }, { x: -208, y: -126 }),
    has(PackEnd, { getTime, onEnd: () => clerk.tidy() }),
  );
}
