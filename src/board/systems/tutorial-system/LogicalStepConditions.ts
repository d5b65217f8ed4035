import type { World } from '../../entities/World';
import type { StepConditionRecord } from './Tutorial';
import type { TutorialStepCondition, TutorialStepConditions } from './TutorialStepCondition';

export interface CompositeConditionRecord extends StepConditionRecord {
  readonly conditions?: readonly StepConditionRecord[];
}

export interface CompositeConditionOptions {
  /** The conditions by type. Members of other types never hold. */
  conditions: TutorialStepConditions;
  /** Whether one member is enough. Otherwise all must hold. */
  orMode?: boolean;
}

export class CompositeTutorialStepCondition implements TutorialStepCondition {
  readonly #conditions: TutorialStepConditions;
  readonly #orMode: boolean;

  constructor({ conditions, orMode = false }: CompositeConditionOptions) {
    this.#conditions = conditions;
    this.#orMode = orMode;
  }

  check({ conditions: members = [] }: CompositeConditionRecord, world: World): boolean {
    const holds = (member: StepConditionRecord) =>
      this.#conditions[member.type]?.check(member, world) ?? false;
    return this.#orMode ? members.some(holds) : members.every(holds);
  }
}

export interface ReverseConditionRecord extends StepConditionRecord {
  readonly condition?: StepConditionRecord;
}

export class ReverseTutorialStepCondition implements TutorialStepCondition {
  readonly #conditions: TutorialStepConditions;

  constructor({ conditions }: { conditions: TutorialStepConditions }) {
    this.#conditions = conditions;
  }

  check({ condition }: ReverseConditionRecord, world: World): boolean {
    return !(condition && this.#conditions[condition.type]?.check(condition, world));
  }
}
