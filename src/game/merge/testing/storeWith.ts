import { EntityLocation } from '../boardNames';
import { MergeTutorialConfig } from '../tutorial/MergeTutorialConfig';
import type { MetaEntityRecord } from '../sync/EntityRecords';
import type { Store } from './MemoryModules';

/**
 * The store of a player who has these items on the board, by cell, and no others, and has nothing left to be taught.
 */
export function storeWith(items: Readonly<Record<string, string>>): Store {
  const records = Object.entries(items).map(([place, type]): MetaEntityRecord => {
    const [row = 0, col = 0] = place.split(':').map(Number);
    return { id: place, type, components: {}, location: { id: EntityLocation.Grid, position: [row, col] } };
  });
  return new Map([
    ['entities', JSON.stringify(records)],
    ['tutorials', JSON.stringify({ current: null, completed: Object.keys(MergeTutorialConfig) })],
  ]);
}
