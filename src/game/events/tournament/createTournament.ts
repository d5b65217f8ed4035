import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { CompositeEvent } from '#core/events/CompositeEvent';
import { EmitterEvent } from '#core/events/EmitterEvent';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { EventSource } from '#core/events/EventSource';
import { ValueGetter } from '#core/getters/ValueGetter';
import { TimerEvent } from '#core/time/TimerEvent';
import { NowTimeCondition } from '#framework/conditions/NowTimeCondition';
import { ConditionState } from '#framework/meta-game/states/ConditionState';
import { EmptyState } from '#framework/meta-game/states/EmptyState';
import { EventMetaModule } from '#framework/meta-game/states/EventMetaModule';
import { EventState } from '#framework/meta-game/states/EventState';
import { TimerState } from '#framework/meta-game/states/TimerState';
import { MockTournamentService } from '#framework/tournament/MockTournamentService';
import { CompleteTournamentState, TournamentState } from '#framework/tournament/tournamentStates';
import { TournamentTimeGetter } from '#framework/tournament/TournamentTimeGetter';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { amountOf } from '#game/player/amountOf';
import {
  CompositeCondition,
  InverseCondition,
  ValueCondition,
} from '#game/values/conditions/LogicalConditions';

export interface TournamentOptions {
  readonly items: UserItemManager;
  /** The application's emitter, which announces completed orders. */
  readonly eventEmitter: EventEmitter;
  /** Whether the player has tasks of the house left. */
  readonly hasAvailableDay: () => boolean;
  readonly taskCompleted: EventSource;
  /** Off by default: no player sees the tournament yet. */
  readonly isOn?: boolean;
}

const HOUR = 3_600_000;

/**
 * Creates the tournament for players who have finished all days. For one hour, they get cups for orders, and are ranked
 * by their cups.
 */
export function createTournament({
  items,
  eventEmitter,
  hasAvailableDay,
  taskCompleted,
  isOn = false,
}: TournamentOptions) {
  const service = new MockTournamentService({
    duration: HOUR,
    scoreGetter: { get: () => amountOf(items, 'cup') },
  });
  const beginTime = new TournamentTimeGetter(service, 'beginTime');
  const endTime = new TournamentTimeGetter(service, 'endTime');
  const orderCompleted = new EmitterEvent(new ValueGetter(eventEmitter), TaskSystem.STATE_COMPLETE_TASK);
  const availabilityCondition = new ValueCondition(isOn);
  return new EventMetaModule({
    availabilityCondition,
    defaultState: 'prepare',
    unavailableStates: ['prepare'],
    // Otherwise the saved countdown of the last tournament would end the next one at once.
    resetStates: { prepare: ['timer'] },
    states: {
      timer: new TimerState({ endTime, nextState: 'reward' }),
      prepare: new ConditionState({
        condition: new CompositeCondition([
          availabilityCondition,
          new InverseCondition({ check: hasAvailableDay }),
          new InverseCondition(new NowTimeCondition(endTime)),
          new NowTimeCondition(beginTime),
        ]),
        updateEvent: new CompositeEvent([new TimerEvent(beginTime), taskCompleted]),
        nextState: 'qualification',
      }),
      qualification: new EventState({
        updateEvent: orderCompleted,
        nextState: 'tournament',
        subStates: ['timer'],
      }),
      tournament: new TournamentState({ service, updateEvent: orderCompleted, subStates: ['timer'] }),
      /** The window with the result changes the state to "complete". */
      reward: new EmptyState({ nextState: 'complete' }),
      complete: new CompleteTournamentState({ service, nextState: 'prepare' }),
    },
  });
}

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    tournament: ReturnType<typeof createTournament>;
  }
}
