/** A situation, as a table describes it: the type names the condition that knows it. */
export interface StepConditionRecord {
  readonly type: string;
}

/** One thing that happens on the screen; its other fields are for whoever plays it. */
export interface ScenarioAction {
  readonly type: string;
  /** Judged when the scenario begins; without it the action always takes part. */
  readonly condition?: StepConditionRecord;
}

/** Groups of actions: one group after the other, the actions of a group together. */
export type ScenarioGroups = readonly (readonly ScenarioAction[])[];

/** What is played when the condition holds. */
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
  /** The strategy that decides when the step starts and ends. */
  readonly type?: string | null;
  /** The player may act while the step's scenarios play. */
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
