import { builtInEntityTypes } from './builtInEntityTypes';
import type { ItemCatalogue } from './itemFamilies';

/** Whether the game has this type of item. The player may have others from a newer version or another catalogue. */
export const isKnownType = (catalogue: ItemCatalogue, type: string): boolean =>
  Object.hasOwn(catalogue, type) || Object.hasOwn(builtInEntityTypes, type);
