import type { State, StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { AnimationGroups, GameActionBuilder } from './GameActionBuilder';

/** "wait": all groups start together. "settled": each group starts when all earlier animations have settled. */
export type ReactionType = 'wait' | 'settled';

/** How a world state is shown to the player. */
export interface Reaction {
  readonly state: StateName;
  readonly type: ReactionType;
  /** Returns no groups when the state is not present. */
  readonly build: (world: World) => AnimationGroups;
}

/** Stages, which are played one after the other. */
export type ReactionTable = readonly (readonly Reaction[])[];

/**
 * An entry of the reaction table. The compiler checks that the builder fits the payload of the state.
 *
 *     reaction(MergeSystem.STATE_MERGE, new MergeAnimationBuilder({ async: true })),
 */
export const reaction = <Item>(
  state: StateName<Item>,
  builder: GameActionBuilder<NoInfer<Item>>,
  type: ReactionType = 'wait',
): Reaction => ({
  state,
  type,
  build: (world) => {
    const found = world.getState(state);
    return found ? builder.build(world.records(state), found) : [];
  },
});

/** A reaction that calls a function during the pass, and plays no animations. */
export const atOnce = <Item>(
  state: StateName<Item>,
  act: (records: readonly NoInfer<Item>[], state: State) => unknown,
): Reaction =>
  reaction(state, {
    build: (records, found) => {
      act(records, found);
      return [];
    },
  });
