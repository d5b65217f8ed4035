import { FULL_ENERGY } from '#game/player/energy';
import { AdsLimitEnergyAmountConfig, EnergyPackConfig } from '#game/player/EnergyPackConfig';
import type { OfferRecord } from './createOfferFactory';
import { InventoryConfig } from './InventoryConfig';
import {
  energy,
  energyPack,
  level,
  moneyDashPack,
  newbiePack,
  newbieTag,
  paidAfterNewbiePack,
  payerTag,
  professionalPack,
  seenAds,
  specialEnergyPack,
} from './offerItems';

/** The kinds of offers. */
export type OfferTypeConfig =
  'inventorySlot' | 'energy' | 'crystal' | 'flashSale' | 'starter' | 'specialEnergy' | 'daily' | 'moneyDash';

const DAY = 24 * 60 * 60;
/** Seconds for which a starter offer is available. */
export const starterOfferCoolDown = 2 * DAY;
/** Seconds until a starter offer returns. */
export const starterOfferTimeout = 4 * DAY;

export const StarterOfferId = { Newbie: 'starter_offer_1', Professional: 'starter_offer_2' } as const;
export const SpecialEnergyOfferId = [
  'special_energy_offer_1',
  'special_energy_offer_2',
  'special_energy_offer_3',
] as const;
export const MoneyDashOfferId = 'money_dash_offer_1';

export type PackId =
  | (typeof StarterOfferId)[keyof typeof StarterOfferId]
  | (typeof SpecialEnergyOfferId)[number]
  | typeof MoneyDashOfferId;

const MIDNIGHT = '00:00:00';

type Checks = NonNullable<OfferRecord['states']>['available'];

/** An offer that can be bought if all checks pass. */
const purchase = (product: string, available: Checks): OfferRecord => ({
  type: 'purchase',
  payload: { product },
  defaultState: 'unavailable',
  states: { available },
});

/** An offer with a card and a window of its own. `OfferSettings` contains its look. */
const pack = (id: PackId, available: Checks): OfferRecord => ({ id, ...purchase(id, available) });

/** One offer for each slot; only the next slot can be bought. */
export const InventorySlotOffers = [...InventoryConfig.inventorySlotSaleCost.keys()].map((slotNumber) =>
  purchase(`inventorySlot${slotNumber}`, [{ type: 'inventorySlot', slotNumber }]),
);

/** At the beginning of a day, the player can buy one pack of each price, and the cheapest comes first. */
const energyPacks = EnergyPackConfig.prices.map((_, index, { length }) =>
  purchase(`energyPack${index + 1}`, [
    { type: 'resetTime', ...energyPack, amount: length, resetTime: MIDNIGHT },
    {
      type: 'compareItemCount',
      ...energyPack,
      comparer: index === length - 1 ? '<=' : '=',
      value: length - index,
    },
  ]),
);

const energyForAd = (amount: number, checks: NonNullable<Checks>): OfferRecord => ({
  type: 'ad',
  payload: {
    items: [
      { ...energy, amount },
      { ...seenAds, amount: 1 },
    ],
  },
  defaultState: 'unavailable',
  states: {
    available: [
      ...checks,
      { type: 'compareItemCount', ...energy, comparer: '<', value: FULL_ENERGY },
      { type: 'hasAd' },
    ],
  },
});

const adEnergy = [
  energyForAd(20, [
    { type: 'limitPerTime', ...seenAds, limit: 5, resetTime: MIDNIGHT },
    { type: 'inAppAvailable' },
  ]),
  // Players who cannot pay with money can watch more advertisements, for less energy each.
  ...AdsLimitEnergyAmountConfig.map(([seen, amount], index, tiers) =>
    energyForAd(amount, [
      { type: 'resetTime', ...seenAds, resetTime: MIDNIGHT },
      { type: 'compareItemCount', ...seenAds, comparer: '>=', value: seen },
      { type: 'compareItemCount', ...seenAds, comparer: '<', value: tiers[index + 1]?.[0] ?? Infinity },
      { type: 'noInAppAvailable' },
    ]),
  ),
];

export const EnergyOffers = [...energyPacks, ...adEnergy];

/** The special offers come one after another, and begin again each day. */
export const SpecialEnergyOffers = SpecialEnergyOfferId.map((id, value) =>
  pack(id, [
    { type: 'tutorialCompleted', params: { key: 'energy' } },
    { type: 'compareItemCount', ...level, comparer: '>=', value: 5 },
    { type: 'resetTime', ...specialEnergyPack, amount: 0, resetTime: MIDNIGHT },
    { type: 'compareItemCount', ...specialEnergyPack, comparer: '=', value },
  ]),
);

export const CrystalOffers = [1, 2, 3, 4, 5, 6].map((number): OfferRecord => ({
  type: 'purchase',
  payload: { product: `hard_currency_offer_${number}` },
  defaultState: 'available',
}));

export const StarterOffers = [
  pack(StarterOfferId.Newbie, [
    { type: 'hasInAppPurchase' },
    { type: 'noItem', params: newbieTag },
    { type: 'compareItemCount', ...level, comparer: '>=', value: 5 },
    { type: 'compareUserItemNumberAttributes', params: paidAfterNewbiePack },
    { type: 'compareItemCount', ...newbiePack, comparer: '>', value: 0 },
  ]),
  pack(StarterOfferId.Professional, [
    { type: 'hasInAppPurchase' },
    { type: 'compareItemCount', ...level, comparer: '>=', value: 8 },
    { type: 'hasItem', params: payerTag },
    { type: 'notAvailable', offerId: StarterOfferId.Newbie },
    { type: 'compareItemCount', ...professionalPack, comparer: '>', value: 0 },
  ]),
];

export const MoneyDashOffers = [
  pack(MoneyDashOfferId, [
    { type: 'moneyDashIsActive' },
    { type: 'compareItemCount', ...moneyDashPack, comparer: '>', value: 0 },
  ]),
];

/** Checks whether pieces of a temporary offer are left. */
const inStock = (offerType: 'flashSale' | 'daily', offerId: string, comparer: '>' | '=' = '>') =>
  ({ type: 'hasValidAmount', offerType, offerId, validAmount: 0, comparer }) as const;

const daily = (id: string, product: string, defaultState: 'disabled' | 'unavailable'): OfferRecord => ({
  id,
  type: 'purchase',
  payload: { product },
  amount: 1,
  defaultState,
  states: { available: [inStock('daily', id)] },
});

const FREE_CASE = 'daily-case-1';
const noFreeCase = inStock('daily', 'daily_3', '=');

export const DailyOffers: readonly OfferRecord[] = [
  daily('daily_1', 'money-case-1', 'disabled'),
  daily('daily_2', 'energy-box-1', 'disabled'),
  // After the player has taken it, it stays visible, unless another one is available for an advertisement.
  {
    ...daily('daily_3', FREE_CASE, 'unavailable'),
    states: { available: [inStock('daily', 'daily_3')], disabled: [noFreeCase, { type: 'noAds' }] },
  },
  {
    id: 'daily_ad',
    type: 'ad',
    payload: { entityKey: FREE_CASE, items: [{ spec: 'entities', name: FREE_CASE, amount: 1 }] },
    amount: 1,
    defaultState: 'unavailable',
    states: {
      available: [noFreeCase, { type: 'hasAd' }],
      disabled: [noFreeCase, { type: 'hasNoAd' }],
    },
  },
];

/** An offer for an item of a flash sale. */
export const flashSaleOffer = (id: string, product: string, amount: number): OfferRecord => ({
  id,
  type: 'purchase',
  payload: { product },
  amount,
  defaultState: 'disabled',
  states: { available: [inStock('flashSale', id)] },
});
