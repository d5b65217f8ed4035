import type { Properties, ZoneEntry } from '#content/maps/MapDocuments';
import type { IGetter } from '#core/getters/IGetter';
import type { MapState } from '../modules/MapMetaModule';
import type { Accepts, Entity } from './entities';

const isVisible = ({ visible = true }: Entity | ZoneEntry): boolean => visible;

/**
 * Decides which parts of the map are built: the looks of now, and all that an open task can turn them into. Whatever
 * a task changes is there before it is done.
 */
export class StateEntityResolver {
  /** The states of now come first, those within reach second. */
  constructor(private readonly stateGetters: readonly IGetter<MapState>[]) {}

  /** A decision from the progress of this moment. */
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
  // It stays in all later states.
  if (onStateExit === '') return true;
  for (const value of values) {
    if (value === undefined || (onStateEnter === '' && value <= state)) return true;
    if (value !== state) return false;
  }
  return true;
}

/** A later look is needed as soon as its object can get there. */
function isWithinReach(state: number, { onStateEnter, onStateExit }: Properties, values: Values): boolean {
  // It is never shown.
  if (onStateEnter === '') return false;
  return values.some(
    (value) => value === state || (onStateExit === '' && value !== undefined && value > state),
  );
}
