import { EventEmitter } from '#core/events/EventEmitter';
import type { Presenter } from '#framework/presenters/Presenter';
import type { UserItemId } from '#framework/user-items/UserItemManager';
import type { ItemCounter, UIManagerComponent } from './UIManagerComponent';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    UserItem: UserItemPresenter;
  }
}

export interface CountedItem extends UserItemId {
  readonly amount: number;
}

type Counters = Pick<UIManagerComponent, 'getUserItemComponent' | 'syncAll'>;

/** Updates the counters of the scene and its windows when items arrive there. The events contain the item. */
export class UserItemPresenter extends EventEmitter implements Presenter {
  static readonly EVENT_ADD_ITEM_BEGIN = 'UserItemPresenter.EVENT_ADD_ITEM_BEGIN';
  static readonly EVENT_ADD_ITEM_END = 'UserItemPresenter.EVENT_ADD_ITEM_END';
  static readonly EVENT_SUB_ITEM_BEGIN = 'UserItemPresenter.EVENT_SUB_ITEM_BEGIN';
  static readonly EVENT_SUB_ITEM_END = 'UserItemPresenter.EVENT_SUB_ITEM_END';
  static readonly EVENT_SET_ITEM_BEGIN = 'UserItemPresenter.EVENT_SET_ITEM_BEGIN';
  static readonly EVENT_SET_ITEM_END = 'UserItemPresenter.EVENT_SET_ITEM_END';

  /** Returns the counters of the scene and its windows. The ones in front come last. */
  constructor(private readonly getCounters: () => readonly Counters[]) {
    super();
  }

  async init(): Promise<void> {}

  /** Returns the counter that the player sees, or `null` if there is none for this item. */
  getWidget(item: UserItemId): ItemCounter | null {
    const widgets = this.#widgetsOf(item);
    return widgets.findLast(({ node }) => node.activeInHierarchy) ?? widgets[0] ?? null;
  }

  /** Shows the present amount of one item, or of all. */
  async sync(item?: UserItemId): Promise<void> {
    await Promise.all(
      item
        ? this.#widgetsOf(item).map((widget) => widget.sync())
        : this.getCounters().map((counters) => counters.syncAll()),
    );
  }

  /** Leaves out an amount that the player has just got, until `add` is called for it. */
  hold(item: CountedItem): void {
    for (const widget of this.#widgetsOf(item)) void widget.hold(item);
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
    const widgets = this.#widgetsOf(item);
    if (widgets.length === 0) return;
    await Promise.all(widgets.map(async (widget) => widget[change]?.(item)));
    this.announce(end, item);
  }

  #widgetsOf(item: UserItemId): readonly ItemCounter[] {
    return this.getCounters().flatMap((counters) => counters.getUserItemComponent(item) ?? []);
  }
}

const events = {
  add: [UserItemPresenter.EVENT_ADD_ITEM_BEGIN, UserItemPresenter.EVENT_ADD_ITEM_END],
  sub: [UserItemPresenter.EVENT_SUB_ITEM_BEGIN, UserItemPresenter.EVENT_SUB_ITEM_END],
  set: [UserItemPresenter.EVENT_SET_ITEM_BEGIN, UserItemPresenter.EVENT_SET_ITEM_END],
} as const;
