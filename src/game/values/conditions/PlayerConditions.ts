import type { IGetter } from '#core/getters/IGetter';
import type { ICondition } from '#framework/conditions/ICondition';
import type { UserManager } from '#framework/user/UserManager';

/** Whether someone has signed in. */
export class HasUserCondition implements ICondition {
  constructor(private readonly userManager: UserManager) {}

  check(): boolean {
    return this.userManager.hasCurrentUser();
  }
}

export class UserFirstVisitCondition implements ICondition {
  constructor(private readonly userManager: UserManager) {}

  check(): boolean {
    return this.userManager.getCurrentUser().isFirstVisit;
  }
}

/** Whether the player knows how a day goes. */
export class CompleteFirstTaskCondition implements ICondition {
  constructor(
    private readonly taskModule: IGetter<{ getTaskState(): { day: number; completedCount: number } }>,
  ) {}

  check(): boolean {
    const { day, completedCount } = this.taskModule.get().getTaskState();
    return day > 1 || completedCount > 0;
  }
}
