import type { IGetter } from '#core/getters/IGetter';
import type { UserManager } from '../user/UserManager';
import type { UserItem } from '../user-items/UserItem';

/** An item of the current player, or `null` if they do not have it. */
export class UserItemGetter implements IGetter<UserItem | null> {
  constructor(
    private readonly userManager: UserManager,
    private readonly spec: string,
    private readonly name: string,
  ) {}

  get(): UserItem | null {
    return this.userManager.getCurrentUser().items.get(this.spec, this.name);
  }
}
