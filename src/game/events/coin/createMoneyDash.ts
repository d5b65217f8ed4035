import { isRecord } from '#core/data/records';
import { CompositeEvent } from '#core/events/CompositeEvent';
import { EmitterEvent } from '#core/events/EmitterEvent';
import type { EventSource } from '#core/events/EventSource';
import { ValueGetter } from '#core/getters/ValueGetter';
import { now } from '#core/time/now';
import { DayWeekIntervalStartTimeGetter } from '#framework/getters/DayWeekIntervalStartTimeGetter';
import { TimeChangeGetter } from '#framework/getters/TimeChangeGetter';
import { ConditionState } from '#framework/meta-game/states/ConditionState';
import { EmptyState } from '#framework/meta-game/states/EmptyState';
import { EventMetaModule } from '#framework/meta-game/states/EventMetaModule';
import { TimerState } from '#framework/meta-game/states/TimerState';
import { ValueState } from '#framework/meta-game/states/ValueState';
import { MiniTaskState } from '#framework/mini-tasks/MiniTaskState';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { amountOf } from '#game/player/amountOf';
import { hasLevel } from '#game/player/hasLevel';
import type { MoneyDashConfig } from './EventMoneyDashConfig';
import { MoneyDashMiniTaskConfigGetter } from './MoneyDashMiniTaskConfigGetter';
import { OverallMiniTasksTotalGetter } from './OverallMiniTasksTotalGetter';

export interface MoneyDashOptions {
  readonly items: UserItemManager;
  readonly getConfig: () => MoneyDashConfig;
  /**
   * The coins that the player can still spend on the house. If they are fewer than the event asks for, it does not
   * begin.
   */
  readonly getNeededCoins: () => number;
  /** Fires when the tasks of the house are loaded. Before that, `getNeededCoins` does not know them. */
  readonly tasksOpened: EventSource;
}

const FIRST_LEVEL = 5;
const { MO, TU, FR } = DayWeekIntervalStartTimeGetter.DAYS;

/**
 * Creates the coin event: each week, coins from the board fill one target after another, and each target brings a
 * reward. The event is announced on Tuesday, begins on Wednesday and ends with Thursday, in all time zones at the same
 * moment. The names of the states are part of saved games, so even misspelt ones must stay.
 */
export function createMoneyDash({ items, getConfig, getNeededCoins, tasksOpened }: MoneyDashOptions) {
  const tuesday = new DayWeekIntervalStartTimeGetter([TU, FR]);
  const latestTuesday = new DayWeekIntervalStartTimeGetter([TU, MO]);
  /** Returns when a countdown has begun or will end. Before its first start, that is infinitely late. */
  const momentOf = (countdown: string, moment: 'startTime' | 'endTime'): number => {
    const saved = moneyDash.serialize().states?.[countdown];
    return isRecord(saved) ? Number(saved[moment]) : Infinity;
  };
  /**
   * The Tuesday on which the event was announced. The last or next Tuesday would be wrong if the player returns days
   * later.
   */
  const announcedTuesday = new DayWeekIntervalStartTimeGetter([TU, FR], {
    // The device's clock may have been fast at the announcement.
    get: () => Math.min(momentOf('annonuncement_timer', 'startTime'), now()),
  });
  const end = new TimeChangeGetter(announcedTuesday, '+', 'P3D');
  const isNewWeek = () => {
    const begin = tuesday.get();
    // This countdown has also run for a player whose level was too low for the announcement.
    return begin > momentOf('announcemenet_timer_expire', 'endTime') && begin < now();
  };

  const active = new MiniTaskState({
    setsGetter: new MoneyDashMiniTaskConfigGetter({
      rawConfigGetter: { get: () => getConfig().sets },
      userLevelGetter: { get: () => amountOf(items, 'level') },
    }),
    rewardsGetter: { get: () => getConfig().rewards },
    nextStateDone: 'done',
    nextStateTaskComplete: 'reward',
    subStates: ['timer_expire'],
  });
  const total = new OverallMiniTasksTotalGetter(new ValueGetter(active));
  const canBegin = () => hasLevel(items, FIRST_LEVEL) && getNeededCoins() >= total.get();

  const levelChanged = new EmitterEvent(
    new ValueGetter(items),
    `${UserItemManager.EVENT_CHANGE}:resources:level`,
  );

  const moneyDash = new EventMetaModule({
    defaultState: 'wait',
    unavailableStates: ['wait', 'unavailable', 'wait_restart'],
    resetStates: {
      wait: [
        // The countdown that is saved with the old event would announce the next one before its Tuesday.
        'wait',
        'active',
        'soon',
        'timer_expire',
        'timer_expire_passive',
        'timer_restart',
        'annonuncement_timer',
        'announcemenet_timer_expire',
      ],
    },
    states: {
      wait: new TimerState({
        endTime: tuesday,
        nextState: 'unavailable',
        subStates: ['announcemenet_timer_expire'],
      }),
      unavailable: new ConditionState({
        condition: { check: canBegin },
        updateEvent: new CompositeEvent([levelChanged, tasksOpened]),
        nextState: 'soon',
        subStates: ['announcemenet_timer_expire'],
      }),
      /** The value is whether the player has seen the announcement. */
      soon: new ValueState({ subStates: ['announcemenet_timer_expire', 'annonuncement_timer'] }),
      pre_active: new EmptyState({
        nextState: 'active',
        subStates: ['announcemenet_timer_expire', 'timer_expire'],
      }),
      active,
      reward: new EmptyState({ nextState: 'active', subStates: ['timer_expire_passive'] }),
      done: new EmptyState({ nextState: 'wait_restart', subStates: ['timer_expire_passive'] }),
      wait_restart: new ConditionState({
        condition: { check: isNewWeek },
        nextState: 'wait',
        subStates: ['timer_restart'],
      }),
      timer_restart: new TimerState({
        endTime: new TimeChangeGetter(latestTuesday, '+', 'P7D'),
        nextState: 'wait',
      }),
      timer_expire: new TimerState({ endTime: end, nextState: 'done' }),
      announcemenet_timer_expire: new TimerState({ endTime: end, nextState: 'wait_restart' }),
      timer_expire_passive: new TimerState({ endTime: end }),
      annonuncement_timer: new TimerState({
        endTime: new TimeChangeGetter(tuesday, '+', 'P1D'),
        nextState: 'pre_active',
      }),
    },
  });
  return moneyDash;
}

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    moneyDash: ReturnType<typeof createMoneyDash>;
  }
}
