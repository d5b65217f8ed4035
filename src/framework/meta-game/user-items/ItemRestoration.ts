import { now } from '#core/time/now';
import { Timer } from '#core/time/Timer';
import { RestorableCountableUserItem } from '../../user-items/RestorableCountableUserItem';
import { type UserItemId, UserItemManager } from '../../user-items/UserItemManager';
import { itemKey, type ItemRef } from '../../user-items/UserItemNames';

/** Times in seconds. */
export type RestoreRule = ItemRef & {
  /** From one refill to the next. */
  readonly restoreTimeout: number;
  /** What one refill gives. */
  readonly restoreValue?: number;
  /** The amount at which refilling stops. The player can have more. */
  readonly maxRestoreValue?: number;
  /** When the item is full, its amount is set back to this value. */
  readonly resetValue?: number;
  readonly resetTimeout?: number;
};

export interface ItemRestorationOptions {
  readonly rule: RestoreRule;
  readonly items: UserItemManager;
  /** Payload of the refills, for analytics. */
  readonly payload: object;
}

type Countdown = 'timer' | 'resetTimer';

/** Refills one item over time. The countdown is a field of the item, so that its counter can show it. */
export class ItemRestoration {
  readonly #options: ItemRestorationOptions;
  /** The item whose countdown is managed here. */
  #item: RestorableCountableUserItem | null = null;

  constructor(options: ItemRestorationOptions) {
    this.#options = options;
  }

  /** Continues the saved countdown. */
  start(): void {
    const { rule, items } = this.#options;
    for (const event of [UserItemManager.EVENT_ADD, UserItemManager.EVENT_CHANGE])
      items.on(`${event}:${itemKey(rule)}`, () => this.#update(new Date(now())), this);
    items.on(UserItemManager.EVENT_DELETE, this.#onDelete, this);

    const item = items.get(rule.spec, rule.name);
    if (item instanceof RestorableCountableUserItem) this.#update(item.restoredAt);
    else if (item) console.warn(`UserItem ${itemKey(rule)} is not instance of RestorableCountableUserItem`);
  }

  end(): void {
    this.#options.items.remove(null, null, this);
    this.#stop();
  }

  #onDelete(deleted: UserItemId): void {
    if (itemKey(deleted) === itemKey(this.#options.rule)) this.#stop();
  }

  #update(time: Date): void {
    const { rule, items } = this.#options;
    const item = items.get(rule.spec, rule.name);
    if (!(item instanceof RestorableCountableUserItem)) return;
    if (canRestore(item, rule)) this.#count(item, 'timer', rule.restoreTimeout, time);
    else if (canReset(item, rule)) this.#count(item, 'resetTimer', rule.resetTimeout, time);
    else this.#stop();
  }

  #count(
    item: RestorableCountableUserItem,
    countdown: Countdown,
    duration: number | undefined,
    time: Date,
  ): void {
    // Even a countdown that is over must not be replaced: after a sleep, the device ends it late, and only then it
    // gives its refills.
    if (item[countdown]) return;
    this.#stop();
    const timer = new Timer(duration, time);
    timer.events.on(Timer.EVENT_COMPLETE, () =>
      countdown === 'timer' ? this.#restore(item, timer) : this.#reset(item),
    );
    this.#item = item;
    item[countdown] = timer;
    item.restoredAt = time;
  }

  #stop(): void {
    const item = this.#item;
    this.#item = null;
    for (const countdown of ['timer', 'resetTimer'] as const) {
      if (!item?.[countdown]) continue;
      item[countdown].destroy();
      item[countdown] = null;
    }
  }

  #restore(item: RestorableCountableUserItem, timer: Timer): void {
    const { rule, items, payload } = this.#options;
    this.#stop();
    if (!canRestore(item, rule)) return;
    const { spec, name, restoreValue = 1, maxRestoreValue = Infinity } = rule;
    const refills = Math.max(1, timer.getMultipleDurationCount());
    const amount = Math.min(refills * restoreValue, maxRestoreValue - item.amount);
    items.charge([items.create({ spec, name, amount })], payload);
  }

  #reset(item: RestorableCountableUserItem): void {
    const { rule, items } = this.#options;
    const { spec, name, resetValue } = rule;
    this.#stop();
    if (canReset(item, rule)) items.add({ spec, name, amount: resetValue }, { overwrite: true });
  }
}

const canRestore = (
  { amount, maxAmount }: RestorableCountableUserItem,
  { maxRestoreValue = Infinity }: RestoreRule,
) => amount < Math.min(maxAmount, maxRestoreValue);

const canReset = ({ amount }: RestorableCountableUserItem, { resetValue }: RestoreRule) =>
  resetValue !== undefined && amount !== resetValue;
