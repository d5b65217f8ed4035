import { Component } from '../entities/Component';
import type { Tutorial, TutorialStep } from '../systems/tutorial-system/Tutorial';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    tutorial: TutorialComponent;
  }
}

export interface TutorialOptions {
  key?: string;
  currentStepIndex?: number;
  isComplete?: boolean;
}

/** The player's progress in the tutorials of the board. */
export class TutorialComponent extends Component {
  static readonly KEY = 'tutorial';

  key: string;
  isComplete: boolean;
  #currentStepIndex: number;
  #tutorial: Tutorial | null = null;

  constructor({ key = '', currentStepIndex = 0, isComplete = false }: TutorialOptions = {}) {
    super();
    this.key = key;
    this.isComplete = isComplete;
    this.#currentStepIndex = currentStepIndex;
  }

  get currentStepIndex(): number {
    return this.#currentStepIndex;
  }

  set currentStepIndex(index: number) {
    this.#currentStepIndex = index;
    if (this.#tutorial && index >= this.#tutorial.steps.length) this.isComplete = true;
  }

  get currentStep(): TutorialStep | null {
    return this.#tutorial?.steps[this.#currentStepIndex] ?? null;
  }

  get isStarted(): boolean {
    return this.currentStep?.isStarted ?? this.#tutorial !== null;
  }

  get hasTutorial(): boolean {
    return this.#tutorial !== null && this.#tutorial.steps.length > 0;
  }

  /** Starts the tutorial. The progress is kept when the key is the same as before. */
  setTutorial(tutorial: Tutorial | null): void {
    if (tutorial && tutorial.key !== this.key) {
      this.key = tutorial.key;
      this.#currentStepIndex = 0;
      this.isComplete = false;
    }
    this.#tutorial = tutorial;
  }

  /** Marks the current step as completed. The tutorial goes on as soon as the conditions of the step hold. */
  completeStep(): void {
    const step = this.currentStep;
    if (!this.isComplete && step?.isStarted) step.isCompleted = true;
  }

  override serialize(): Required<TutorialOptions> {
    const { key, currentStepIndex, isComplete } = this;
    return { key, currentStepIndex, isComplete };
  }
}
