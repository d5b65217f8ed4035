import { type Comparer, comparisons } from '#core/data/comparisons';
import type { ICondition } from '#framework/conditions/ICondition';
import type { ItemOwners } from '#framework/offers/itemOfferStates';
import { type OfferChecks, offerChecks } from '#framework/offers/offerChecks';
import { type AdAvailability, InverseOfferState, OfferState } from '#framework/offers/OfferState';
import type { ItemRef } from '#framework/user-items/UserItemNames';
import {
  type AttributeComparison,
  CompareUserItemNumberAttributesCondition,
} from '#game/values/conditions/CompareUserItemNumberAttributesCondition';
import type { PaymentService } from '#platform/payments/PaymentService';

/** A check that passes while a condition is true. */
class ConditionalOfferState<Params> extends OfferState {
  constructor(
    private readonly condition: ICondition<Params>,
    private readonly params?: Params,
  ) {
    super();
  }

  override resolve(): boolean {
    return this.condition.check(this.params);
  }
}

export interface OfferStock {
  readonly offerType: string;
  readonly offerId: string;
  readonly comparer: Comparer;
  readonly validAmount: number;
}

/** The parts of the game on which offers depend. The functions are called at every check. */
export interface OfferSurroundings {
  readonly userManager: ItemOwners;
  readonly adService: AdAvailability;
  readonly paymentService: Pick<PaymentService, 'isAvailable'>;
  /** Returns the number of inventory slots, without those that were rewards. */
  getSlotCount(): number;
  hasCompletedTutorial(key: string): boolean;
  isStarterOfferAvailable(id: string): boolean;
  /** Returns how many pieces of an offer are left. */
  getOfferAmount(type: string, id: string): number;
  isCoinEventActive(): boolean;
}

export function gameOfferChecks(game: OfferSurroundings) {
  const { adService, userManager, paymentService } = game;
  const when = (check: () => boolean) => new ConditionalOfferState({ check });
  const unless = (check: () => boolean) => new InverseOfferState(when(check));
  const canPay = () => paymentService.isAvailable();
  const hasItem = ({ spec, name }: ItemRef) =>
    userManager.hasCurrentUser() && userManager.getCurrentUser().items.has(spec, name);
  const compareAttributes = new CompareUserItemNumberAttributesCondition(userManager);
  return {
    ...offerChecks(game),
    inventorySlot: ({ slotNumber }: { slotNumber: number }) =>
      when(() => slotNumber === game.getSlotCount() + 1),
    hasValidAmount: ({ offerType, offerId, comparer, validAmount }: OfferStock) =>
      when(() => comparisons[comparer](game.getOfferAmount(offerType, offerId), validAmount)),
    hasItem: ({ params }: { params: ItemRef }) => when(() => hasItem(params)),
    noItem: ({ params }: { params: ItemRef }) => unless(() => hasItem(params)),
    compareUserItemNumberAttributes: ({ params }: { params: AttributeComparison }) =>
      new ConditionalOfferState(compareAttributes, params),
    hasAvailable: ({ offerId }: { offerId: string }) => when(() => game.isStarterOfferAvailable(offerId)),
    notAvailable: ({ offerId }: { offerId: string }) => unless(() => game.isStarterOfferAvailable(offerId)),
    hasInAppPurchase: () => when(canPay),
    inAppAvailable: () => when(canPay),
    noInAppAvailable: () => unless(canPay),
    noAds: () => unless(() => adService.isAvailable()),
    tutorialCompleted: ({ params }: { params: { key: string } }) =>
      when(() => game.hasCompletedTutorial(params.key)),
    moneyDashIsActive: () => when(() => game.isCoinEventActive()),
  } satisfies OfferChecks;
}
