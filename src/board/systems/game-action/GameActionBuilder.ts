import type { Animation } from '../../animations/Animation';
import type { Entity } from '../../entities/Entity';
import type { State } from '../../entities/State';

export interface AnimationData {
  /** Whose animations this one waits for; without one it waits for none. */
  readonly target?: Entity | null;
  readonly animation: Animation;
}

/** Makes the animations that show the player what a system said. */
export class GameActionBuilder {
  /**
   * One argument for each state of the reaction, null for those that nobody set. The answer is a list of groups.
   * A builder may also act at once and answer nothing to play.
   */
  build(..._states: (State | null)[]): readonly (readonly AnimationData[])[] {
    return [];
  }
}
