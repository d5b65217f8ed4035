import type { ActionCondition, ICondition } from '#framework/conditions/ICondition';

/** Whether the player can be asked to review the game in the store. */
export class HasAppReviewCondition implements ICondition {
  constructor(private readonly appReviewManager: { hasAppReview(): boolean }) {}

  check(): boolean {
    return this.appReviewManager.hasAppReview();
  }
}

export class HasAppUpdateCondition implements ActionCondition {
  constructor(private readonly appUpdateManager: { hasAppUpdate(): Promise<boolean> }) {}

  check(): Promise<boolean> {
    return this.appUpdateManager.hasAppUpdate();
  }
}
