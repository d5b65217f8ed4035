import { Action } from '../actions/Action';
import type { ScenarioRun } from './ScenarioRun';

/**
 * What each type of step is told. The producer of a type adds it here, so that the compiler checks the scenarios that
 * are written in code.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- Producers fill it.
export interface ScenarioSteps {}
export type StepType = keyof ScenarioSteps;

export type StepOf<Type extends StepType> = { readonly type: Type } & Readonly<ScenarioSteps[Type]>;
export type ScenarioStep = { [Type in StepType]: StepOf<Type> }[StepType];

/** Groups one after another; the steps of a group run together. */
export type ScenarioConfig = readonly (readonly ScenarioStep[])[];

/** The same as it comes from a file. */
export type ScenarioSource = readonly (readonly (ScenarioStep | { readonly type: string })[])[];

/** Plays one step. If it returns a promise, the step ends with that. */
export type Play = () => unknown;

/** Makes steps of one type ready. What is missing from the start can be told by an error here: then nothing is played. */
export type ScenarioProducer<Type extends StepType> = (step: StepOf<Type>, run: ScenarioRun) => Play;

/** A sequence of the story or of a tutorial. */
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
