import { Action } from '../actions/Action';
import type { ScenarioRun } from './ScenarioRun';

/**
 * The options of each type of step. The producer of a type declares them here, so that the compiler checks the
 * scenarios that are written in code.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- Producers fill it.
export interface ScenarioSteps {}
export type ScenarioProducerKey = keyof ScenarioSteps;

export type StepOf<Type extends ScenarioProducerKey> = { readonly type: Type } & Readonly<
  ScenarioSteps[Type]
>;
export type ScenarioStep = { [Type in ScenarioProducerKey]: StepOf<Type> }[ScenarioProducerKey];

/** The groups are played one after another, the steps of a group at the same time. */
export type ScenarioConfig = readonly (readonly ScenarioStep[])[];

/** A scenario from a file, whose step types are not checked by the compiler. */
export type ScenarioSource = readonly (readonly (ScenarioStep | { readonly type: string })[])[];

/** Plays one step. If it returns a promise, the step ends with that. */
export type Play = () => unknown;

/** Returns the function for an action. An unknown action, which can only come from a document, does nothing. */
export const actOf = <Name extends string>(action: Name, acts: Readonly<Record<Name, Play>>): Play =>
  Object.hasOwn(acts, action) ? acts[action] : () => {};

/**
 * Prepares a step of its type. It can throw if something is missing: then the whole scenario is not played.
 */
export type ScenarioProducer<Type extends ScenarioProducerKey> = (
  step: StepOf<Type>,
  run: ScenarioRun,
) => Play;

/** Plays groups of prepared steps. */
export class Scenario extends Action {
  readonly #groups: readonly (readonly Play[])[];
  readonly #run: ScenarioRun;

  constructor(groups: readonly (readonly Play[])[], run: ScenarioRun) {
    super();
    this.#groups = groups;
    this.#run = run;
  }

  /** Ends with its last group, at the first error, or as soon as the run is stopped. */
  override async run(): Promise<void> {
    for (const group of this.#groups) {
      if (this.#run.isStopped) return;
      await Promise.race([this.#run.stopped, Promise.all(group.map(async (play) => play()))]);
    }
  }
}
