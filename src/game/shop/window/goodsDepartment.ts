import type { Timer } from '#core/time/Timer';
import { Button } from '#engine/controls/Button';
import type { Node } from '#engine/nodes/Node';
import { call, seq, wait } from '#engine/runs/steps';
import { row } from '#game/kit/pieces/layouts';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { buyButton } from '../buyButton';
import { countdownOf } from '../countdownOf';
import { saleExchange } from '../offers/products';
import type { UpdatableOfferKind, UpdatableOffersMetaModule } from '../offers/UpdatableOffersMetaModule';
import { CARD_BUTTON, goodsCard } from './goodsCard';
import type { Clerk, Department, Shelf } from './Shelf';

/** Seconds for which new goods are visible before the player can replace them, too. */
const REST = 1;

function exchangeButton(clerk: Clerk, timer: Timer | null): Node {
  const isNew = timer?.getTime() === timer?.getDuration();
  const node = buyButton(
    {
      words: String(saleExchange.price),
      face: 'orange',
      signs: [signs.again, signs.crystal],
      product: saleExchange.key,
    },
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

/** The time until the goods are replaced, with buttons that do it now. */
function timeLeft(timer: Timer | null, ...ways: readonly Node[]): Node {
  const words = text({ key: 'update_in' }, { size: 28, isQuiet: true });
  return row({ height: 100 }, words, countdownOf(timer), ...ways);
}

const titles = { daily: 'daily_offer', flashSale: 'flash_sale' } as const;

/** The department with board items for crystals. Some of them are offered for a day, and others for two hours. */
export function goodsDepartment(offers: UpdatableOffersMetaModule, isOpen: () => boolean): Department {
  const shelf = (kind: UpdatableOfferKind, clerk: Clerk): Shelf => {
    // The offers must be read before the timer, since reading them begins a new period if the last one is over.
    const goods = offers.getOffers(kind).filter(({ state }) => state !== 'unavailable');
    const timer = offers.getTimer(kind);
    return {
      title: { key: titles[kind] },
      cards: goods.map((offer) => goodsCard(offer, clerk)),
      foot: timeLeft(timer, ...(kind === 'flashSale' ? [exchangeButton(clerk, timer)] : [])),
    };
  };
  return {
    name: 'inGame',
    sign: 'windows/goods',
    isOpen,
    shelves: (clerk) => [shelf('daily', clerk), shelf('flashSale', clerk)],
  };
}
