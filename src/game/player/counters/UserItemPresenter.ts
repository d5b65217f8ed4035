import { EventEmitter } from '#core/events/EventEmitter';
import type { Presenter } from '#framework/presenters/Presenter';
import type { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import type { UserItemId } from '#framework/user-items/UserItemManager';
import type { UIManagerComponent } from './UIManagerComponent';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    UserItem: UserItemPresenter;
  }
}

export interface CountedItem extends UserItemId {
  readonly amount: number;
}

/** Updates the counters of the scene when items arrive there. Each event carries the item. */
export class UserItemPresenter extends EventEmitter implements Presenter {
  static readonly EVENT_ADD_ITEM_BEGIN = 'UserItemPresenter.EVENT_ADD_ITEM_BEGIN';
  static readonly EVENT_ADD_ITEM_END = 'UserItemPresenter.EVENT_ADD_ITEM_END';
  static readonly EVENT_SUB_ITEM_BEGIN = 'UserItemPresenter.EVENT_SUB_ITEM_BEGIN';
  static readonly EVENT_SUB_ITEM_END = 'UserItemPresenter.EVENT_SUB_ITEM_END';
  static readonly EVENT_SET_ITEM_BEGIN = 'UserItemPresenter.EVENT_SET_ITEM_BEGIN';
  static readonly EVENT_SET_ITEM_END = 'UserItemPresenter.EVENT_SET_ITEM_END';

  constructor(private readonly counters: Pick<UIManagerComponent, 'getUserItemComponent' | 'syncAll'>) {
    super();
  }

  async init(): Promise<void> {}

  /** `null` for what the scene does not count. */
  getWidget(item: UserItemId): CountableUserItemComponent | null {
    return this.counters.getUserItemComponent(item);
  }

  /** Shows what the player has: of one item, or of all. */
  async sync(item?: UserItemId): Promise<void> {
    await (item ? this.getWidget(item)?.sync() : this.counters.syncAll());
  }

  add(item: CountedItem): Promise<void> {
    return this.#count('add', item);
  }

  sub(item: CountedItem): Promise<void> {
    return this.#count('sub', item);
  }

  set(item: CountedItem): Promise<void> {
    return this.#count('set', item);
  }

  async #count(change: keyof typeof events, item: CountedItem): Promise<void> {
    const [begin, end] = events[change];
    this.announce(begin, item);
    const widget = this.getWidget(item);
    if (!widget) return;
    await widget[change](item);
    this.announce(end, item);
  }
}

const events = {
  add: [UserItemPresenter.EVENT_ADD_ITEM_BEGIN, UserItemPresenter.EVENT_ADD_ITEM_END],
  sub: [UserItemPresenter.EVENT_SUB_ITEM_BEGIN, UserItemPresenter.EVENT_SUB_ITEM_END],
  set: [UserItemPresenter.EVENT_SET_ITEM_BEGIN, UserItemPresenter.EVENT_SET_ITEM_END],
} as const;
