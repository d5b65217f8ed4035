import type { Reward } from '#game/player/Reward';

/** The reason for a reward, for analytics. */
export type RewardSource = 'task' | 'new_day' | 'new_level';

/** Gives the player rewards of one type. */
export interface RewardHandler {
  take(reward: Reward, source?: RewardSource): void;
}

declare module '#core/di/Services' {
  interface Services {
    RewardsHandler: RewardsHandler;
  }
}

/**
 * Gives the player rewards of all types. It does not wait for animations, so the rewards are saved together with the
 * change that they are for.
 */
export class RewardsHandler {
  constructor(private readonly handlers: Readonly<Record<string, RewardHandler>>) {}

  /**
   * Throws an error if a reward has an unknown type, which can occur in files. In this case, the player gets none of
   * the rewards.
   */
  take(rewards: readonly Reward[], source?: RewardSource): void {
    const handlers = rewards.map(({ type }) => {
      const handler = Object.hasOwn(this.handlers, type) ? this.handlers[type] : undefined;
      if (!handler) throw new Error(`Не определен обработчик награды ${type}`);
      return handler;
    });
    rewards.forEach((reward, index) => handlers[index]!.take(reward, source));
  }
}
