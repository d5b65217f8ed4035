import type { Registry } from '#core/collections/Registry';
import type { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItem } from '#framework/user-items/UserItem';
import type { IndicatorComponent, IndicatorStrategy } from '#game/kit/indicators/IndicatorComponent';
import type { TaskMetaModule } from '../modules/TaskMetaModule';
import type { CollectionKeys } from './AdventureTask';
import type { UserItemPayHandler } from './UserItemPayHandler';

export interface TaskMarkIndicatorOptions {
  readonly tasks: Pick<TaskMetaModule, 'getCollection' | 'canExecuteTask'>;
  /** The collection that contains the task. The task's id is the key of the indicator. */
  readonly collectionKey: CollectionKeys;
  readonly payResources: Pick<Registry<UserItemPayHandler>, 'get'>;
}

/** Shows an indicator while the player can pay for a certain task. */
export class TaskMarkIndicatorStrategy implements IndicatorStrategy {
  #items: readonly CountableUserItem[] = [];

  constructor(private readonly options: TaskMarkIndicatorOptions) {}

  init(indicator: IndicatorComponent): void {
    const { tasks, collectionKey, payResources } = this.options;
    const offered = tasks.getCollection(collectionKey).getTasks();
    const task = offered.find(({ id }) => String(id) === indicator.key);
    const check = () => void (task && tasks.canExecuteTask(task) ? indicator.show() : indicator.hide());
    this.#items = (task?.price ?? []).flatMap(
      (entry) => payResources.get(entry.type)?.getUserItem(entry) ?? [],
    );
    for (const item of this.#items) item.on(UserItem.EVENT_CHANGE_MODEL, check, this);
    check();
  }

  release(): void {
    for (const item of this.#items) item.remove(null, null, this);
  }
}
