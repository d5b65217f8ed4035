import { Button } from '#engine/controls/Button';
import type { Node } from '#engine/nodes/Node';
import { call, seq, wait } from '#engine/runs/steps';
import type { ICondition } from '#framework/conditions/ICondition';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import type { Timer } from '#core/time/Timer';
import { row } from '#game/kit/pieces/layouts';
import { countdown } from '#game/kit/pieces/marks';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { TimerViewComponent } from '#game/kit/TimerViewComponent';
import { buyButton } from '../buyButton';
import { saleExchange } from '../offers/products';
import type { UpdatableOfferKind, UpdatableOffersMetaModule } from '../offers/UpdatableOffersMetaModule';
import { CARD_BUTTON, goodsCard } from './goodsCard';
import type { Clerk, Department, Shelf } from './Shelf';

/** Seconds in which the player sees new goods before they can be exchanged again. */
const REST = 1;

function exchangeButton(clerk: Clerk, { isNew }: { isNew: boolean }): Node {
  const node = buyButton(
    { words: String(saleExchange.price), face: 'orange', signs: [signs.again, signs.crystal] },
    () => clerk.exchange(saleExchange),
    { ...CARD_BUTTON, width: 200, isOff: isNew },
  );
  if (isNew)
    node.run(
      seq(
        wait(REST),
        call(() => (node.need(Button).interactable = true)),
      ),
    );
  return node;
}

/** When other goods come, and perhaps what brings them now. */
function timeLeft(timer: Timer | null, ...ways: readonly Node[]): Node {
  const left = countdown({ key: '' });
  left.addComponent(TimerViewComponent, { i18nLabel: left.findComponent(I18NLabel) }).setTimer(timer);
  return row({ height: 100 }, text({ key: 'update_in' }, { size: 28, isQuiet: true }), left, ...ways);
}

/** Board items for crystals: some for a day, and some for two hours. */
export function goodsDepartment(offers: UpdatableOffersMetaModule, isOpen: ICondition): Department {
  const cards = (kind: UpdatableOfferKind, clerk: Clerk) =>
    offers
      .getOffers(kind)
      .filter(({ state }) => state !== 'unavailable')
      .map((offer) => goodsCard(offer, clerk));
  const daily = (clerk: Clerk): Shelf => ({
    title: { key: 'daily_offer' },
    cards: cards('daily', clerk),
    foot: timeLeft(offers.getTimer('daily')),
  });
  const flashSale = (clerk: Clerk): Shelf => {
    const goods = cards('flashSale', clerk);
    const timer = offers.getTimer('flashSale');
    const isNew = timer !== null && timer.getTime() === timer.getDuration();
    return {
      title: { key: 'flash_sale' },
      cards: goods,
      foot: timeLeft(timer, exchangeButton(clerk, { isNew })),
    };
  };
  return {
    sign: 'windows/goods',
    isOpen: () => isOpen.check(),
    shelves: (clerk) => [daily(clerk), flashSale(clerk)],
  };
}
