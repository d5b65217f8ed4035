import type { IGetter } from '#core/getters/IGetter';
import type { Reward } from '#game/player/Reward';
import type { RewardHandler } from './RewardsHandler';

export interface ItemStorage {
  addEntity(type: string, priority?: number): void;
}

/** Puts board items into the storage, from which the player moves them onto the board. */
export class EntityRewardHandler implements RewardHandler {
  constructor(private readonly entityPoolGetter: IGetter<ItemStorage>) {}

  take({ name, amount = 1, priority }: Reward): void {
    const storage = this.entityPoolGetter.get();
    for (let given = 0; given < amount; given++) storage.addEntity(name, priority);
  }
}
