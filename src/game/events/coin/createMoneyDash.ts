import { isRecord } from '#core/data/records';
import { CompositeEvent } from '#core/events/CompositeEvent';
import { EmitterEvent } from '#core/events/EmitterEvent';
import type { EventSource } from '#core/events/EventSource';
import type { IGetter } from '#core/getters/IGetter';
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
  /** Coins that the player can still spend on the house: without a use for them, there is no event. */
  readonly getNeededCoins: () => number;
  /** Fires when the tasks of the house are loaded: before that, `getNeededCoins` knows nothing. */
  readonly tasksOpened: EventSource;
}

const FIRST_LEVEL = 5;
const { MO, TU, FR } = DayWeekIntervalStartTimeGetter.DAYS;

/**
 * Each week, coins from the board fill one target after another, each of which brings a reward. The event is announced
 * on Tuesday, begins on Wednesday and ends with Thursday, everywhere at the same time. States are known by their
 * names in what is saved, misspelt ones too.
 */
export function createMoneyDash({ items, getConfig, getNeededCoins, tasksOpened }: MoneyDashOptions) {
  const tuesday = new DayWeekIntervalStartTimeGetter([TU, FR]);
  const latestTuesday = new DayWeekIntervalStartTimeGetter([TU, MO]);
  const announcedAt: IGetter<number | null> = {
    get: () => {
      const saved = moneyDash.serialize().states?.annonuncement_timer;
      return isRecord(saved) ? Number(saved.startTime) : null;
    },
  };
  /** The Tuesday of the week that was announced: the player may come back when the next one is near. */
  const announcedTuesday = new DayWeekIntervalStartTimeGetter([TU, FR], {
    // The clock may have been ahead.
    get: () => Math.min(announcedAt.get() ?? Infinity, now()),
  });
  const end = new TimeChangeGetter(announcedTuesday, '+', 'P3D');
  const isNewWeek = () => {
    const [announced, begin] = [announcedAt.get(), tuesday.get()];
    return announced !== null && begin > announced && begin < now();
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
        // Its old end would announce the next week before its Tuesday.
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
      /** Its value tells whether the player has seen the announcement. */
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
