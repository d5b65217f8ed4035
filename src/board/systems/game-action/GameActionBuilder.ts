import type { Animation } from '../../animations/Animation';
import type { Entity } from '../../entities/Entity';
import type { State } from '../../entities/State';

export interface AnimationData {
  /** Whose animations this one waits for; without one it waits for none. */
  readonly target?: Entity | null;
  readonly animation: Animation;
}

/** Each group is a list of animations that start together. */
export type AnimationGroups = readonly (readonly AnimationData[])[];

/**
 * Makes the animations that show the player what a state tells of. It gets the state's payload as a list: all
 * records that were pushed in this pass, or the one that was set. A builder may also act at once and return `[]`.
 *
 *     class SelectionAnimationBuilder implements GameActionBuilder<Selection> {
 *       build([{ cell, entity }]: readonly Selection[]) { … }
 *     }
 */
export interface GameActionBuilder<Item = unknown> {
  // As a property, its parameters are checked strictly: a builder that needs more than the state holds is an error.
  readonly build: (records: readonly Item[], state: State) => AnimationGroups;
}
