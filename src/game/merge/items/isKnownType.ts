import { builtInEntityTypes } from './builtInEntityTypes';
import type { ItemCatalogue } from './itemFamilies';

/** Whether the game has such an item. A later version, or another catalogue, may have given the player others. */
export const isKnownType = (catalogue: ItemCatalogue, type: string): boolean =>
  Object.hasOwn(catalogue, type) || Object.hasOwn(builtInEntityTypes, type);
