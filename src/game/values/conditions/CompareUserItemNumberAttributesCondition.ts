import { type Comparer, comparisons } from '#core/data/comparisons';
import type { ICondition } from '#framework/conditions/ICondition';
import type { ItemOwners } from '#framework/offers/itemOfferStates';
import type { ItemRef } from '#framework/user-items/UserItemNames';
import { fieldOf, type ItemField } from '#game/player/fieldOf';

/** A number or a date that belongs to an item of the player. */
export type ItemAttribute = ItemRef & ItemField<'amount' | 'updatedAt' | 'restoredAt', number>;

export interface AttributeComparison {
  readonly userItemInfos: readonly [ItemAttribute, ItemAttribute];
  readonly comparer: Comparer;
}

/** Compares attributes of two items, for example which of them has changed later. */
export class CompareUserItemNumberAttributesCondition implements ICondition<AttributeComparison> {
  constructor(
    private readonly userManager: ItemOwners,
    private readonly params?: AttributeComparison,
  ) {}

  check(params = this.params): boolean {
    if (!params) throw new Error('There are no attributes to compare');
    const [first, second] = params.userItemInfos;
    return comparisons[params.comparer](this.#read(first), this.#read(second));
  }

  #read(attribute: ItemAttribute): number {
    const { userManager } = this;
    const items = userManager.hasCurrentUser() ? userManager.getCurrentUser().items : null;
    return Number(fieldOf(items, attribute));
  }
}
