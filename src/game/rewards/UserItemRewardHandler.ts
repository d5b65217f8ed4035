import type { ItemOwners } from '#framework/offers/itemOfferStates';
import type { Reward } from '#game/player/Reward';
import type { RewardHandler, RewardSource } from './RewardsHandler';

/** Adds the reward to the player's items. */
export class UserItemRewardHandler implements RewardHandler {
  constructor(private readonly userManager: ItemOwners) {}

  take({ type, name, amount = 1 }: Reward, source?: RewardSource): void {
    console.log(`Поздравляем вы получили ${amount} ${type}:${name}`);
    if (!this.userManager.hasCurrentUser()) return;
    const { items } = this.userManager.getCurrentUser();
    items.charge([items.create({ spec: type, name, amount })], source && { sourced: source });
  }
}
