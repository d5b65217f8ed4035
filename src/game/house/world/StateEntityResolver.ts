import type { Properties, ZoneEntry } from '#content/maps/MapDocuments';
import type { IGetter } from '#core/getters/IGetter';
import type { MapState } from '../modules/MapMetaModule';
import type { Accepts, Entity } from './entities';

const isVisible = ({ visible = true }: Entity | ZoneEntry): boolean => visible;

/**
 * Decides which parts of the map are built: those that are visible now, and those that an open task can show. In this
 * way, every change by a task is prepared before the task is done.
 */
export class StateEntityResolver {
  /** The first getter returns the present states, the others those that open tasks can bring. */
  constructor(private readonly stateGetters: readonly IGetter<MapState>[]) {}

  /** Returns a function that decides by the present progress. */
  resolve(): Accepts {
    const states = this.stateGetters.map((getter) => getter.get());
    return (entity) => {
      const { properties = {} } = entity;
      const { id = '', state } = properties;
      if (!entity.class || state === undefined) return isVisible(entity);
      const isNeeded = isVisible(entity) ? isStillSeen : isWithinReach;
      return isNeeded(
        Number(state),
        properties,
        states.map((values) => values[id]),
      );
    };
  }
}

type Values = readonly (number | undefined)[];

/** Whether the look that an object has at the beginning is still needed. */
function isStillSeen(state: number, { onStateEnter, onStateExit }: Properties, values: Values): boolean {
  // This look also stays in all later states.
  if (onStateExit === '') return true;
  for (const value of values) {
    if (value === undefined || (onStateEnter === '' && value <= state)) return true;
    if (value !== state) return false;
  }
  return true;
}

/** Whether an open task can show a later look of an object. */
function isWithinReach(state: number, { onStateEnter, onStateExit }: Properties, values: Values): boolean {
  // This look is never shown.
  if (onStateEnter === '') return false;
  return values.some(
    (value) => value === state || (onStateExit === '' && value !== undefined && value > state),
  );
}
