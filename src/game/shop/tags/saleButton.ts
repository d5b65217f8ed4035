import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { has, type Part, picture, tree } from '#engine/scenes/tree';
import { LateTapFilter } from '#framework/ui/LateTapFilter';
import { paysOnce } from '#game/kit/buttons/DoubleTapFilter';
import { buys } from '#game/kit/buttons/EventComponent';
import { once } from '#game/kit/buttons/once';
import { row, shrunkInto } from '#game/kit/pieces/layouts';
import { icon } from '#game/kit/pieces/pictures';
import { pressable } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import type { GameOffer } from '../offers/createOfferFactory';
import { OfferTagComponent } from './OfferTagComponent';

const WIDTH = 92;

/** Buys the offer. The goods fly out of the given node. */
export type Buy = (offer: GameOffer, from: Node) => Promise<unknown>;

/**
 * A button with the price at the lower end of an item's card. The button and the further parts are visible while the
 * item is on sale.
 */
export function saleButton(item: string, buy: Buy, ...parts: readonly Part[]): Node {
  const price = row(
    { gap: 4, y: 4 },
    icon(signs.crystal, 32),
    text('', { size: 26, over: 'green' }),
    shrunkInto(WIDTH - 20),
  );
  const button = tree(
    'buy',
    { x: 20, y: -34, width: WIDTH, height: 88 },
    pressable(),
    buys(item),
    paysOnce,
    // It appears a second after the player has taken the reward for finding the item from this place. Players who
    // wait for it have made a pause.
    has(LateTapFilter),
    picture('resources/common/button-green', { width: WIDTH, height: 58, y: -10 }, price),
  );
  const node = tree('sale', {}, ...parts, button);
  const tag = node.addComponent(OfferTagComponent, {
    key: item,
    strategy: 'LineEntity',
    priceLabel: price.need(Label),
  });
  const control = button.need(Button);
  control.clicks = [
    () =>
      once(control, async () => {
        const { offer } = tag.offerData;
        if (offer) await buy(offer, node);
      }),
  ];
  return node;
}
