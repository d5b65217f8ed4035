import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { Department } from '../window/Shelf';
import { crystalCard } from './crystalCard';
import { packCard } from './packCard';
import type { PackKind, Packs } from './Packs';

/** The department with crystals for money and, above them, the offers for a limited time. */
export function moneyDepartment(
  offers: MetaModules['offers'],
  packs: Packs,
  isOpen: () => boolean,
): Department {
  return {
    name: 'inApp',
    sign: 'windows/gems-2',
    isOpen,
    shelves: (clerk) => [
      ...(['starter', 'moneyDash'] satisfies PackKind[]).map((kind) => ({
        cards: packs.get(kind).map((pack) => packCard(pack, clerk)),
        places: 3 as const,
      })),
      {
        name: 'crystal',
        title: { key: 'rubies' },
        cards: offers
          .getOffers('crystal')
          .flatMap((offer, place) => (offer.state === 'available' ? crystalCard(offer, place, clerk) : [])),
      },
    ],
  };
}
