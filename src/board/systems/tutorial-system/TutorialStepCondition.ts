import type { World } from '../../entities/World';
import type { StepConditionRecord } from './Tutorial';

/** Checks the conditions of one type. */
export interface TutorialStepCondition {
  check(record: StepConditionRecord, world: World): boolean;
}

/** By type. */
export type TutorialStepConditions = Readonly<Record<string, TutorialStepCondition>>;
