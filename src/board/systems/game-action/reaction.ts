import type { EventEmitter, EventId } from '#core/events/EventEmitter';
import type { State, StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { AnimationGroups, GameActionBuilder } from './GameActionBuilder';

/** "wait": all groups start together. "settled": each group starts when all earlier animations have settled. */
export type ReactionType = 'wait' | 'settled';

export interface ReactionOptions {
  readonly type?: ReactionType;
  /** Whether `GameActionSystem.skipAnimations` may leave it out. */
  readonly skippable?: boolean;
}

/** How world states are shown to the player. */
export interface Reaction extends Required<ReactionOptions> {
  readonly states: readonly StateName[];
  /** Returns no groups when none of the states is present. */
  readonly build: (world: World) => AnimationGroups;
}

/** Stages, which are played one after the other. */
export type ReactionTable = readonly (readonly Reaction[])[];

const DEFAULTS = { type: 'wait', skippable: true } as const;

/**
 * An entry of the reaction table. The compiler checks that the builder fits the payload of the state.
 *
 *     reaction(MergeSystem.STATE_MERGE, new MergeAnimationBuilder({ async: true })),
 */
export const reaction = <Item>(
  state: StateName<Item>,
  builder: GameActionBuilder<NoInfer<Item>>,
  options?: ReactionOptions,
): Reaction => ({
  ...DEFAULTS,
  ...options,
  states: [state],
  build: (world) => {
    const found = world.getState(state);
    return found ? builder.build(world.records(state), found) : [];
  },
});

type RecordsOf<States extends readonly StateName[]> = {
  -readonly [Index in keyof States]: States[Index] extends StateName<infer Item> ? readonly Item[] : never;
};

/**
 * An entry for several states, built once when any of them is present. `build` gets the records of each as a list,
 * which is empty for an absent one. Without any state it is called in every pass.
 */
export const reactionToAny = <const States extends readonly StateName[]>(
  states: States,
  build: (...records: RecordsOf<States>) => AnimationGroups,
  options?: ReactionOptions,
): Reaction => ({
  ...DEFAULTS,
  ...options,
  states,
  build: (world) => {
    const isDue = states.length === 0 || world.hasState(states);
    return isDue ? build(...(states.map((state) => world.records(state)) as RecordsOf<States>)) : [];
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

/** Announces a state on an emitter, under the name that `eventMap` has for it or else its own. */
export const relay = (
  state: StateName,
  emitter: EventEmitter,
  eventMap: Readonly<Record<EventId, EventId>> = {},
): Reaction => atOnce(state, (_, { type, data }) => emitter.announce(eventMap[type] ?? type, data));
