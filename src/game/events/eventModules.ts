import { EmitterEvent } from '#core/events/EmitterEvent';
import type { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import { createMoneyDash } from './coin/createMoneyDash';
import type { MoneyDashConfig } from './coin/EventMoneyDashConfig';
import { createTournament } from './tournament/createTournament';

export interface EventModulesOptions {
  readonly items: UserItemManager;
  /** The application's emitter. */
  readonly eventEmitter: EventEmitter;
  /** The tasks of the house. */
  readonly tasks: TaskMetaModule;
  readonly getMoneyDashConfig: () => MoneyDashConfig;
}

export function eventModules({
  items,
  eventEmitter,
  tasks,
  getMoneyDashConfig,
}: EventModulesOptions): Pick<MetaModules, 'tournament' | 'moneyDash'> {
  const tasksEmitter = new ValueGetter(tasks.events);
  return {
    tournament: createTournament({
      items,
      eventEmitter,
      hasAvailableDay: () => tasks.getTaskDayState().isAvailable,
      taskCompleted: new EmitterEvent(tasksEmitter, TaskMetaModule.EVENT_COMPLETE_TASK),
    }),
    moneyDash: createMoneyDash({
      items,
      getConfig: getMoneyDashConfig,
      getNeededCoins: () => tasks.getCollection('base').getCountOfRemainingCoinsForAllTasks(),
      tasksOpened: new EmitterEvent(tasksEmitter, TaskMetaModule.EVENT_OPEN_TASKS),
    }),
  };
}
