import { isReadyMade, type ReadyMade } from '#content/maps/readyMade';
import type { StatefulPart } from './StateHandler';

/** The name of the prefab that stands in this place; null if there is none. */
export const readyMadeOf = ({ properties: { id, prefab } = {} }: StatefulPart): ReadyMade | null =>
  [id, prefab].find(isReadyMade) ?? null;
