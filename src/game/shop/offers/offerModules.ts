import type { ITaskCollection } from '#board/tasks/TaskCollection';
import { atTimeOfDay } from '#core/time/atTimeOfDay';
import { now } from '#core/time/now';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { DynamicOfferMetaModule } from '#framework/offers/DynamicOfferMetaModule';
import { OfferManager } from '#framework/offers/OfferManager';
import {
  DynamicOfferStrategy,
  OfferStrategyResolver,
  SimpleOfferStrategy,
} from '#framework/offers/offerStrategies';
import {
  createOfferFactory,
  type GameOfferPayload,
  type OfferFactoryOptions,
  type OfferRecord,
} from './createOfferFactory';
import { hasAvailableOffer } from './offerFilters';
import {
  CrystalOffers,
  DailyOffers,
  EnergyOffers,
  flashSaleOffer,
  InventorySlotOffers,
  MoneyDashOffers,
  type OfferTypeConfig,
  SpecialEnergyOffers,
  StarterOffers,
} from './OffersConfig';
import { UpdatableOfferDataBuilder } from './UpdatableOfferDataBuilder';
import { type OfferPeriod, type StoredOffer, UpdatableOffersMetaModule } from './UpdatableOffersMetaModule';

type Orders = Pick<ITaskCollection, 'getAvailableTasks' | 'fillTasks' | 'getParts'>;
type Kind = Exclude<OfferTypeConfig, 'flashSale' | 'daily'>;

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    /** Tutorials can replace the offers of energy by their own. */
    offers: DynamicOfferMetaModule<
      Kind,
      GameOfferPayload,
      { readonly energy: DynamicOfferStrategy<OfferRecord, GameOfferPayload> }
    >;
  }
}

export interface OfferModulesOptions extends Omit<
  OfferFactoryOptions,
  'isStarterOfferAvailable' | 'getOfferAmount'
> {
  readonly getOrders: () => Orders;
}

const FLASH_SALE_DURATION = 2 * 60 * 60;

/**
 * Returns the time from midnight to midnight at the player's place, which can be 23 or 25 hours when the clocks change.
 */
function today(): OfferPeriod {
  // A countdown has whole seconds, and can end half a second before midnight. The next day begins then.
  const startTime = atTimeOfDay(now() + 500, '00:00:00');
  const end = new Date(startTime);
  end.setDate(end.getDate() + 1);
  return { startTime, duration: (end.getTime() - startTime.getTime()) / 1000 };
}

/** Returns the types of the items that orders ask for. A player without orders gets new ones first. */
function partsOf(orders: Orders): Iterable<string> {
  if (orders.getAvailableTasks().length === 0) orders.fillTasks();
  return orders.getParts();
}

export function offerModules({
  getOrders,
  ...game
}: OfferModulesOptions): Pick<MetaModules, 'offers' | 'updatableOffers'> {
  const offerFactory = createOfferFactory({
    ...game,
    isStarterOfferAvailable: (id) => hasAvailableOffer(offers.getOffers('starter'), id),
    getOfferAmount: (_, id) => updatableOffers.getOfferData(id)?.amount ?? 0,
  });
  const table = (records: readonly OfferRecord[]) => new SimpleOfferStrategy(offerFactory, [records]);

  const tutorialEnergy = new DynamicOfferStrategy<OfferRecord, GameOfferPayload>(offerFactory);
  const offers: MetaModules['offers'] = new DynamicOfferMetaModule({
    offerManager: new OfferManager<Kind, GameOfferPayload>({
      inventorySlot: table(InventorySlotOffers),
      energy: new OfferStrategyResolver([tutorialEnergy, table(EnergyOffers)]),
      crystal: table(CrystalOffers),
      starter: table(StarterOffers),
      specialEnergy: table(SpecialEnergyOffers),
      moneyDash: table(MoneyDashOffers),
    }),
    mapStrategy: { energy: tutorialEnergy },
  });

  const flashSale = new UpdatableOfferDataBuilder({
    getOrderParts: () => partsOf(getOrders()),
    getPreviousItems: () => updatableOffers.getOffersData('flashSale', true),
  });
  const inSale = (stored: readonly StoredOffer[]) => (stored.length > 0 ? stored : flashSale.create());
  const updatableOffers: UpdatableOffersMetaModule = new UpdatableOffersMetaModule({
    userItemManager: game.userManager.getCurrentUser().items,
    offerFactory,
    rules: {
      flashSale: {
        createPeriod: () => ({ startTime: new Date(now()), duration: FLASH_SALE_DURATION }),
        createOffers: (stored) =>
          inSale(stored).map(({ entityKey = '', amount }, index) =>
            flashSaleOffer(`flashSale_${index + 1}`, entityKey, amount),
          ),
      },
      daily: { createPeriod: today, createOffers: () => DailyOffers },
    },
  });
  return { offers, updatableOffers };
}
