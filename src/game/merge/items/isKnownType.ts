import { builtInEntityTypes } from './builtInEntityTypes';
import { MergeEntityConfig } from './MergeEntityConfig';

/** Whether this version of the game has such an item. A later one may have given the player others. */
export const isKnownType = (type: string): boolean =>
  Object.hasOwn(MergeEntityConfig, type) || Object.hasOwn(builtInEntityTypes, type);
