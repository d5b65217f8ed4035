import type { Model } from '#core/data/Model';
import { now } from '#core/time/now';
import type { Timer } from '#core/time/Timer';
import { toPastDate } from '#core/time/toDate';
import { CountableUserItem } from './CountableUserItem';
import type { SavedUserItem, UserItem, UserItemData } from './UserItem';

/**
 * An amount that refills over time. `ItemRestoration` refills it and sets the countdown here, where it can be
 * shown.
 */
export class RestorableCountableUserItem extends CountableUserItem {
  /** Announced with the new countdown, or `null`. */
  static readonly EVENT_UPDATE_TIMER = 'updateTimer';
  static readonly EVENT_UPDATE_RESET_TIMER = 'updateResetTimer';

  override readonly type: string = 'restorableCountable';
  declare protected readonly model: Model & { amount: number; restoredAt: Date };
  #timer: Timer | null = null;
  #resetTimer: Timer | null = null;

  constructor(data: UserItemData) {
    super(data, { restoredAt: toPastDate(data.restoredAt) ?? new Date(now()) });
  }

  get restoredAt(): Date {
    return this.model.restoredAt;
  }

  set restoredAt(date: Date) {
    this.model.restoredAt = this.#sameDate(date);
  }

  get timer(): Timer | null {
    return this.#timer;
  }

  set timer(timer: Timer | null) {
    this.#timer = timer;
    this.announce(RestorableCountableUserItem.EVENT_UPDATE_TIMER, timer);
  }

  get resetTimer(): Timer | null {
    return this.#resetTimer;
  }

  set resetTimer(timer: Timer | null) {
    this.#resetTimer = timer;
    this.announce(RestorableCountableUserItem.EVENT_UPDATE_RESET_TIMER, timer);
  }

  /** Sets both values in one change, and ignores the limits. */
  override replace(item: UserItem): UserItem {
    const { amount, restoredAt } = this.sameKind(item);
    this.model.set({ amount, restoredAt: this.#sameDate(restoredAt) });
    return this;
  }

  override serialize(): SavedUserItem {
    // In whole seconds of local time, as players' stored items have it.
    return { ...super.serialize(), restoredAt: this.restoredAt.toString() };
  }

  protected override sameKind(item: UserItem): RestorableCountableUserItem {
    if (item instanceof RestorableCountableUserItem) return item;
    throw new Error('Passed model is not instance of RestorableUserItemModel');
  }

  /** The model compares dates by identity, so an equal date must be the same object. */
  #sameDate(date: Date): Date {
    return date.getTime() === this.restoredAt.getTime() ? this.restoredAt : date;
  }
}
