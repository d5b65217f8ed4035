import type { World } from '../../entities/World';
import {
  checkCondition,
  type StepConditionRecord,
  type TutorialStepCondition,
  type TutorialStepConditions,
} from './TutorialStepCondition';

declare module './TutorialStepCondition' {
  interface StepConditions {
    composite: CompositeConditionRecord;
    compositeOr: CompositeConditionRecord;
    reverse: ReverseConditionRecord;
  }
}

export interface CompositeConditionRecord {
  readonly conditions?: readonly StepConditionRecord[];
}

export interface CompositeConditionOptions {
  /** The conditions by type. Members of other types never hold. */
  conditions: TutorialStepConditions;
  /** Whether one member is enough. Otherwise all must hold. */
  orMode?: boolean;
}

export class CompositeTutorialStepCondition implements TutorialStepCondition<CompositeConditionRecord> {
  readonly #conditions: TutorialStepConditions;
  readonly #orMode: boolean;

  constructor({ conditions, orMode = false }: CompositeConditionOptions) {
    this.#conditions = conditions;
    this.#orMode = orMode;
  }

  check({ conditions: members = [] }: CompositeConditionRecord, world: World): boolean {
    const holds = (member: StepConditionRecord) => checkCondition(this.#conditions, member, world) ?? false;
    return this.#orMode ? members.some(holds) : members.every(holds);
  }
}

export interface ReverseConditionRecord {
  readonly condition?: StepConditionRecord;
}

export class ReverseTutorialStepCondition implements TutorialStepCondition<ReverseConditionRecord> {
  readonly #conditions: TutorialStepConditions;

  constructor({ conditions }: { conditions: TutorialStepConditions }) {
    this.#conditions = conditions;
  }

  check({ condition }: ReverseConditionRecord, world: World): boolean {
    return !(condition && checkCondition(this.#conditions, condition, world));
  }
}
