import type { StepConditionRecord } from './TutorialStepCondition';

/** One action of a scenario. The further fields depend on its type. */
export interface ScenarioAction {
  readonly type: string;
  /** Checked when the scenario starts. The action is skipped if it does not hold. */
  readonly condition?: StepConditionRecord;
}

/** Groups of actions. The groups are played one after the other, the actions of a group together. */
export type ScenarioGroups = readonly (readonly ScenarioAction[])[];

/** The scenario to play when the condition holds. */
export interface StepBlock {
  readonly condition?: StepConditionRecord;
  readonly scenario?: ScenarioGroups;
}

export interface TutorialStepData {
  readonly start?: StepBlock;
  readonly complete?: StepBlock;
}

export interface TutorialStepRecord {
  readonly key?: string | null;
  /** Names the `TutorialStepStrategy`, which decides when the step starts and ends. */
  readonly type?: string | null;
  /** Whether the player can use the board while the scenarios of the step are played. */
  readonly async?: boolean | null;
  readonly completeImmediately?: boolean | null;
  readonly data?: TutorialStepData | null;
}

export class TutorialStep {
  readonly key: string;
  readonly type: string;
  readonly async: boolean;
  readonly completeImmediately: boolean;
  readonly data: TutorialStepData;
  isStarted = false;
  isCompleted = false;

  constructor({ key, type, async, completeImmediately, data }: TutorialStepRecord) {
    this.key = key ?? '';
    this.type = type ?? '';
    this.async = async ?? false;
    this.completeImmediately = completeImmediately ?? false;
    this.data = data ?? {};
  }
}

export class Tutorial {
  readonly key: string;
  readonly steps: readonly TutorialStep[];

  constructor({ key = '', steps = [] }: { key?: string; steps?: readonly TutorialStep[] } = {}) {
    this.key = key;
    this.steps = steps;
  }
}
