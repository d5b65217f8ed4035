import type { World } from '../../entities/World';
import type { ScenarioGroups, StepBlock, TutorialStep } from './Tutorial';
import {
  checkCondition,
  type StepConditionRecord,
  type TutorialStepConditions,
} from './TutorialStepCondition';

/**
 * Decides when steps of one type start and end. Both methods return the scenario to play, or null if it is too early;
 * they are then called again later.
 */
export interface TutorialStepStrategy {
  start(step: TutorialStep, world: World): ScenarioGroups | null;
  complete(step: TutorialStep, world: World): ScenarioGroups | null;
}

/** For steps whose record holds the conditions and scenarios for start and end. */
export class ScenarioStepStrategy implements TutorialStepStrategy {
  readonly #conditions: TutorialStepConditions;

  constructor({ conditions = {} }: { conditions?: TutorialStepConditions } = {}) {
    this.#conditions = conditions;
  }

  start({ data }: TutorialStep, world: World): ScenarioGroups | null {
    return this.#take(data.start, world);
  }

  complete({ data }: TutorialStep, world: World): ScenarioGroups | null {
    return this.#take(data.complete, world);
  }

  #take({ condition, scenario }: StepBlock = {}, world: World): ScenarioGroups | null {
    if (!scenario || !this.#holds(condition, world)) return null;
    return scenario
      .map((group) => group.filter((action) => this.#holds(action.condition, world)))
      .filter((group) => group.length > 0);
  }

  #holds(record: StepConditionRecord | undefined, world: World): boolean {
    if (!record) return true;
    const isMet = checkCondition(this.#conditions, record, world);
    if (isMet !== null) return isMet;
    console.warn(`Not found condition: ${record.type}`);
    return true;
  }
}
