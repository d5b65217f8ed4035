import type { Reward } from '#game/player/Reward';

/** What the player is rewarded for, as analytics knows it. */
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
 * Gives the player whatever they are rewarded with; animations only show it. All of it is given in the same turn, so
 * that it is stored together with what it is for.
 */
export class RewardsHandler {
  constructor(private readonly handlers: Readonly<Record<string, RewardHandler>>) {}

  /** Throws at a reward of an unknown type, which files may contain. Nothing has been given then. */
  take(rewards: readonly Reward[], source?: RewardSource): void {
    const handlers = rewards.map(({ type }) => {
      const handler = Object.hasOwn(this.handlers, type) ? this.handlers[type] : undefined;
      if (!handler) throw new Error(`Не определен обработчик награды ${type}`);
      return handler;
    });
    rewards.forEach((reward, index) => handlers[index]!.take(reward, source));
  }
}
