import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { AnimationGroups, GameActionBuilder } from './GameActionBuilder';

/** "wait": groups start together. "settled": each group starts when all before it is entirely over. */
export type ReactionType = 'wait' | 'settled';

/** What the player sees and hears of one state. */
export interface Reaction {
  readonly state: StateName;
  readonly type: ReactionType;
  /** Nothing when the state is not there in this pass. */
  readonly build: (world: World) => AnimationGroups;
}

/** Stages that are shown one after the other. */
export type ReactionTable = readonly (readonly Reaction[])[];

/**
 * An entry of the reaction table. The compiler finds a builder that does not fit what the state holds.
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
