import type { MetaModules } from '#framework/meta-game/MetaModules';
import { UserItem } from '#framework/user-items/UserItem';
import type { IndicatorComponent, IndicatorStrategy } from '#game/kit/indicators/IndicatorComponent';
import { UserItemPresenter } from '#game/player/counters/UserItemPresenter';
import { TaskMetaModule } from '../modules/TaskMetaModule';

export interface TasksIndicatorOptions {
  readonly tasks: MetaModules['tasks'];
  readonly coins: UserItem | null;
  /** The presenter of the running scene. */
  readonly userItems: UserItemPresenter | null;
  /** Called when the indicator appears, to scroll it into view. */
  readonly onShow: () => unknown;
}

/**
 * Shows an indicator while the player can pay for any task. It appears when flying coins have reached their
 * counter, and disappears as soon as they are spent.
 */
export class TasksIndicatorStrategy implements IndicatorStrategy {
  #indicator: IndicatorComponent | null = null;

  constructor(private readonly options: TasksIndicatorOptions) {}

  init(indicator: IndicatorComponent): void {
    const { tasks, coins, userItems } = this.options;
    this.#indicator = indicator;
    for (const event of [TaskMetaModule.EVENT_COMPLETE_TASK, TaskMetaModule.EVENT_OPEN_TASKS] as const)
      tasks.events.on(event, this.#check, this);
    userItems?.on(
      UserItemPresenter.EVENT_ADD_ITEM_BEGIN,
      ({ spec, name }: UserItem) => spec === coins?.spec && name === coins.name && this.#check(),
      this,
    );
    coins?.on(UserItem.EVENT_CHANGE_MODEL, () => !tasks.hasAvailableTasks() && this.#check(), this);
    this.#check();
  }

  release(): void {
    const { tasks, coins, userItems } = this.options;
    for (const emitter of [tasks.events, coins, userItems]) emitter?.remove(null, null, this);
  }

  #check(): void {
    const indicator = this.#indicator;
    if (!indicator) return;
    if (!this.options.tasks.hasAvailableTasks()) return void indicator.hide();
    const wasShown = indicator.isShown();
    void indicator.show();
    if (!wasShown) this.options.onShow();
  }
}
