import { MetaModule } from '#framework/meta-game/MetaModule';
import { newItems } from './newItems';
import { offerModules } from '#game/shop/offers/offerModules';
import { Currency } from '#game/shop/CurrencyConfig';
import { MoneyDashOfferId, StarterOfferId } from '#game/shop/offers/OffersConfig';
import { crystalProducts } from '#game/shop/offers/products';

/** Sold for money by a store that the game is still to get. */
const packs = [...Object.values(StarterOfferId), MoneyDashOfferId].map((key) => ({
  key,
  currency: Currency.USD,
  price: 4.99,
  payload: { items: [] },
}));

/** The offers of a new player; `game` is what they depend on, and can be changed. */
export async function openShop(saved?: unknown, items = newItems()) {
  const game = {
    canPay: false,
    hasAds: true,
    hasAd: true,
    slotCount: 4,
    isCoinEventActive: false,
    tutorials: [] as string[],
    orderParts: ['fridge-food-4', 'garden-tool-9'],
    saves: 0,
  };
  const { offers, updatableOffers } = offerModules({
    userManager: { hasCurrentUser: () => true, getCurrentUser: () => ({ items }) },
    adService: { isAvailable: () => game.hasAds, hasAd: () => game.hasAd },
    paymentService: {
      isAvailable: () => game.canPay,
      getProducts: () => [...crystalProducts, ...packs],
    },
    getOrders: () => ({
      getAvailableTasks: () => [],
      fillTasks: () => [],
      getParts: () => new Set(game.orderParts),
    }),
    getSlotCount: () => game.slotCount,
    hasCompletedTutorial: (key) => game.tutorials.includes(key),
    isCoinEventActive: () => game.isCoinEventActive,
  });
  await updatableOffers.init(saved);
  updatableOffers.events.on(MetaModule.EVENT_CHANGE, () => game.saves++);
  const add = (spec: string, name: string, amount: number) => items.add({ spec, name, amount });
  return { game, items, offers, updatableOffers, add };
}
