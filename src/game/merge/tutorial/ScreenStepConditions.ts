import type { TutorialStepCondition } from '#board/systems/tutorial-system/TutorialStepCondition';
import type { ScenarioTarget } from '#framework/scenarios/TargetResolver';

declare module '#board/systems/tutorial-system/TutorialStepCondition' {
  interface StepConditions {
    window: WindowConditionRecord;
    target: TargetConditionRecord;
    /** Whether the coin event is on. */
    moneyDashActiveState: object;
  }
}

// These conditions depend on windows and other parts of the screen.

export interface WindowConditionRecord {
  /** The key of the window in front. */
  readonly currentWindow?: string;
  readonly hasOpenWindow?: boolean;
}

export interface WindowInfo {
  getCurrentWindow(): { key: string } | null | undefined;
}

export class WindowCondition implements TutorialStepCondition<WindowConditionRecord> {
  readonly #windows: WindowInfo;

  constructor({ windowManager }: { windowManager: WindowInfo }) {
    this.#windows = windowManager;
  }

  check({ currentWindow, hasOpenWindow }: WindowConditionRecord): boolean {
    const current = this.#windows.getCurrentWindow();
    return currentWindow === undefined ? !!current === hasOpenWindow : current?.key === currentWindow;
  }
}

/** Both lists contain targets in the form that scenarios use. */
export interface TargetConditionRecord {
  /** True when all of them are visible. */
  readonly hasTargets?: readonly ScenarioTarget[];
  /** True when at least one of them is not visible. */
  readonly hasNoTargets?: readonly ScenarioTarget[];
}

export interface TargetFinder {
  resolveTargets(targets: readonly ScenarioTarget[]): readonly { active: boolean }[];
}

export class TargetCondition implements TutorialStepCondition<TargetConditionRecord> {
  readonly #resolver: TargetFinder;

  constructor({ targetResolver }: { targetResolver: TargetFinder }) {
    this.#resolver = targetResolver;
  }

  check({ hasTargets, hasNoTargets }: TargetConditionRecord): boolean {
    if (hasTargets) return this.#areShown(hasTargets);
    return hasNoTargets !== undefined && !this.#areShown(hasNoTargets);
  }

  #areShown(targets: readonly ScenarioTarget[]): boolean {
    return this.#resolver.resolveTargets(targets).filter(({ active }) => active).length === targets.length;
  }
}
