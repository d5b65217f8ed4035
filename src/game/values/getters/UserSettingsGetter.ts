import type { IGetter } from '#core/getters/IGetter';
import type { UserManager } from '#framework/user/UserManager';

/** Also returns `null` if there was no sign-in yet. */
export class UserSettingsGetter<T = unknown> implements IGetter<T | null> {
  constructor(
    private readonly userManager: UserManager,
    private readonly key: string,
  ) {}

  get(): T | null {
    if (!this.userManager.hasCurrentUser()) return null;
    return this.userManager.getCurrentUser().settings.get(this.key) as T | null;
  }
}
