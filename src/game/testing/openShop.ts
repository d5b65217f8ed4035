import { MetaModule } from '#framework/meta-game/MetaModule';
import { offerModules } from '#game/shop/offers/offerModules';
import { moneyProducts } from '#game/shop/offers/products';
import { newItems } from './newItems';

/** Creates the offers for a new player. They depend on the values in `game`, which tests can change. */
export async function openShop(saved?: unknown, items = newItems()) {
  const packs = moneyProducts.map((product) => ({ ...product }));
  const game = {
    /** Whether the store sells anything. */
    get canPay() {
      return packs[0]!.isSold;
    },
    set canPay(isSold) {
      for (const pack of packs) pack.isSold = isSold;
    },
    hasAds: true,
    hasAd: true,
    slotCount: 4,
    isCoinEventActive: false,
    tutorials: [] as string[],
    orderParts: ['fridge-food-4', 'garden-tool-9'],
    saves: 0,
  };
  game.canPay = false;
  const { offers, updatableOffers } = offerModules({
    userManager: { hasCurrentUser: () => true, getCurrentUser: () => ({ items }) },
    adService: { isAvailable: () => game.hasAds, hasAd: () => game.hasAd },
    paymentService: {
      isAvailable: () => game.canPay,
      getProducts: () => packs,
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
