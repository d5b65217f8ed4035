import type { Animation } from '../../animations/Animation';
import type { Entity } from '../../entities/Entity';
import type { State } from '../../entities/State';

export interface AnimationData {
  /**
   * The entity that is animated. The animation waits for earlier ones of the same entity; without a target it waits
   * for none.
   */
  readonly target?: Entity | null;
  readonly animation: Animation;
}

/** Groups of animations. Those of one group start together. */
export type AnimationGroups = readonly (readonly AnimationData[])[];

/**
 * Creates the animations that show a world state to the player. `records` is the payload of the state as a list: all
 * records that were pushed in this pass, or the one that was set. A builder can also act at once and return `[]`.
 *
 *     class SelectionAnimationBuilder implements GameActionBuilder<Selection> {
 *       build([{ cell, entity }]: readonly Selection[]) { … }
 *     }
 */
export interface GameActionBuilder<Item = unknown> {
  // This is a property, because the compiler does not check the parameters of methods strictly.
  readonly build: (records: readonly Item[], state: State) => AnimationGroups;
}
