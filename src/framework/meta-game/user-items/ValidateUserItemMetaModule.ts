import { EventEmitter } from '#core/events/EventEmitter';
import type { EventObject } from '#core/events/EventObject';
import type { IGetter } from '#core/getters/IGetter';
import type { ICondition } from '../../conditions/ICondition';
import type { AddOptions, UserItemId, UserItemManager } from '../../user-items/UserItemManager';
import { type ItemAmount, itemKey, type ItemRef } from '../../user-items/UserItemNames';
import { MetaModule, type MetaModuleOptions } from '../MetaModule';
import { watchItems } from './watchItems';

export interface ValidationRule {
  /** The item that the player has while the condition holds. */
  readonly itemData: ItemAmount;
  readonly condition?: ICondition;
  /** Whether the item is taken back when the condition no longer holds. */
  readonly deleteInvalid?: boolean;
  /** With `overwrite`, the item is given again each time the rule is applied. */
  readonly addOptions?: AddOptions;
  /** Changes of these apply the rule again. */
  readonly triggerItems?: readonly ItemRef[];
}

/** Events that apply all rules again. */
export interface ValidationTrigger {
  readonly eventTargetGetter: IGetter<EventObject | EventEmitter | null>;
  readonly events: readonly string[];
}

export interface ValidateUserItemMetaModuleOptions extends MetaModuleOptions {
  readonly userItemManager: UserItemManager;
  readonly rules: readonly ValidationRule[];
  readonly updateConfig?: readonly ValidationTrigger[];
}

/** Gives items to the player and takes them back, depending on conditions. */
export class ValidateUserItemMetaModule extends MetaModule {
  readonly #items: UserItemManager;
  readonly #rules: readonly ValidationRule[];
  readonly #triggers: readonly ValidationTrigger[];

  constructor({ userItemManager, rules, updateConfig = [], ...options }: ValidateUserItemMetaModuleOptions) {
    super(options);
    this.#items = userItemManager;
    this.#rules = rules;
    this.#triggers = updateConfig;
  }

  override async init(): Promise<void> {
    this.#applyAll();
    watchItems(this.#items, this.#onItem, this);
    for (const { eventTargetGetter, events } of this.#triggers)
      for (const event of events) emitterOf(eventTargetGetter.get())?.on(event, this.#applyAll, this);
  }

  override async release(): Promise<void> {
    this.#items.remove(null, null, this);
    for (const { eventTargetGetter } of this.#triggers)
      emitterOf(eventTargetGetter.get())?.remove(null, null, this);
  }

  #onItem(item: UserItemId): void {
    const concerns = ({ triggerItems = [] }: ValidationRule) =>
      triggerItems.some((trigger) => itemKey(trigger) === itemKey(item));
    this.#rules.filter(concerns).forEach((rule) => this.#apply(rule));
  }

  #applyAll(): void {
    this.#rules.forEach((rule) => this.#apply(rule));
  }

  #apply({ itemData, condition, deleteInvalid, addOptions }: ValidationRule): void {
    if (!condition) return;
    const { spec, name } = itemData;
    if (!condition.check()) {
      if (deleteInvalid) this.#items.delete(spec, name);
    } else if (!this.#items.has(spec, name) || addOptions?.overwrite) {
      this.#items.add(this.#items.create(itemData), addOptions);
    }
  }
}

const emitterOf = (target: EventObject | EventEmitter | null): EventEmitter | null =>
  target instanceof EventEmitter ? target : (target?.events ?? null);
