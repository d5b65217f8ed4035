import { ValueGetter } from '#core/getters/ValueGetter';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { StateDataPropertyGetter } from '#framework/meta-game/states/StateDataPropertyGetter';
import { StateMetaModule } from '#framework/meta-game/states/StateMetaModule';
import type { RestoreRule } from '#framework/meta-game/user-items/ItemRestoration';
import { UpdateUserItemMetaModule } from '#framework/meta-game/user-items/UpdateUserItemMetaModule';
import {
  ValidateUserItemMetaModule,
  type ValidationRule,
} from '#framework/meta-game/user-items/ValidateUserItemMetaModule';
import type { ItemOwners } from '#framework/offers/itemOfferStates';
import type { ItemRef } from '#framework/user-items/UserItemNames';
import { hasLevel } from '#game/player/hasLevel';
import { CompareUserItemNumberAttributesCondition } from '#game/values/conditions/CompareUserItemNumberAttributesCondition';
import { hasAvailableOffer } from './offerFilters';
import {
  level,
  moneyDashPack,
  newbiePack,
  newbieTag,
  paidAfterNewbiePack,
  payerTag,
  professionalPack,
  professionalTag,
} from './offerItems';
import { starterOfferCoolDown, StarterOfferId, starterOfferTimeout } from './OffersConfig';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    updateUserItem: UpdateUserItemMetaModule;
    /** Adds the packs to the player's items, and removes them. */
    validateUserItem: ValidateUserItemMetaModule;
  }
}

const starterPacks = [newbiePack, professionalPack] as const;

/** Starter packs disappear after a while, and return later. */
export const packRestoreRules: readonly RestoreRule[] = starterPacks.map((pack) => ({
  ...pack,
  restoreTimeout: starterOfferTimeout,
  maxRestoreValue: 1,
  resetTimeout: starterOfferCoolDown,
  resetValue: 0,
}));

const NEWBIE_LEVEL = 5;
const PROFESSIONAL_LEVEL = 8;

export interface PackModulesOptions {
  readonly userManager: ItemOwners;
  readonly offers: Pick<MetaModules['offers'], 'getOffers'>;
  readonly moneyDash: MetaModules['moneyDash'];
}

export const packModules = (
  options: PackModulesOptions,
): Pick<MetaModules, 'updateUserItem' | 'validateUserItem'> => {
  const { items: userItemManager } = options.userManager.getCurrentUser();
  return {
    updateUserItem: new UpdateUserItemMetaModule({ userItemManager, targets: starterPacks }),
    validateUserItem: new ValidateUserItemMetaModule({
      userItemManager,
      rules: packRules(options),
      updateConfig: [
        {
          eventTargetGetter: new ValueGetter(options.moneyDash),
          events: [StateMetaModule.EVENT_CHANGE_STATE],
        },
      ],
    }),
  };
};

/** Rules that decide which packs a player has. */
function packRules({ userManager, offers, moneyDash }: PackModulesOptions): readonly ValidationRule[] {
  const { items } = userManager.getCurrentUser();
  const has = ({ spec, name }: ItemRef) => items.has(spec, name);
  const hasPaidSince = new CompareUserItemNumberAttributesCondition(userManager, paidAfterNewbiePack);
  const isProfessionalsTurn = () =>
    !has(professionalTag) &&
    hasLevel(items, PROFESSIONAL_LEVEL) &&
    has(payerTag) &&
    !hasAvailableOffer(offers.getOffers('starter'), StarterOfferId.Newbie);
  const isNewbiesTurn = () =>
    !has(newbieTag) &&
    !has(professionalPack) &&
    hasLevel(items, NEWBIE_LEVEL) &&
    (!has(newbiePack) || hasPaidSince.check());
  // The countdown of the event itself cannot be used, since it starts again after each stage.
  const announcedAt = new StateDataPropertyGetter(
    new ValueGetter(moneyDash),
    'annonuncement_timer',
    'startTime',
  );
  /** Whether the pack belongs to an earlier coin event. Each event brings a new pack. */
  const isOfLastEvent = () => {
    const changedAt = items.get(moneyDashPack.spec, moneyDashPack.name)?.updatedAt.getTime() ?? Infinity;
    return changedAt < (announcedAt.get() ?? 0);
  };
  return [
    {
      itemData: { ...professionalPack, amount: 1 },
      condition: { check: isProfessionalsTurn },
      deleteInvalid: true,
      triggerItems: [level, payerTag, newbieTag, professionalTag],
    },
    {
      itemData: { ...newbiePack, amount: 1 },
      condition: { check: isNewbiesTurn },
      deleteInvalid: true,
      triggerItems: [level, payerTag, newbieTag],
    },
    {
      itemData: { ...moneyDashPack, amount: 1 },
      condition: { check: isOfLastEvent },
      addOptions: { overwrite: true },
    },
  ];
}
