import { isReadyMade, type ReadyMade } from '#content/maps/readyMade';
import type { StatefulPart } from './StateHandler';

/** Returns the name of the prefab for this part of the map, or `null` if it has none. */
export const readyMadeOf = ({ properties: { id, prefab } = {} }: StatefulPart): ReadyMade | null =>
  [id, prefab].find(isReadyMade) ?? null;
