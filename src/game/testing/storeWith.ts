import type { PlainRecord } from '#core/data/records';
import { memoryStore, type KeyValueStore } from '#system/storage';
import { EntityLocation } from '#game/merge/boardNames';
import type { MetaEntityRecord } from '#game/merge/sync/EntityRecords';
import { MergeTutorialConfig } from '#game/merge/tutorial/MergeTutorialConfig';

/** Whose board it is when nobody has signed in. */
export const PLAYER = 'player';

/**
 * The store of a player who has these items on the board, by cell, and no others, and has nothing left to be taught.
 */
export function storeWith(items: Readonly<Record<string, string>>, modules: PlainRecord = {}): KeyValueStore {
  const entities = Object.entries(items).map(([place, type]): MetaEntityRecord => {
    const [row = 0, col = 0] = place.split(':').map(Number);
    return { id: place, type, components: {}, location: { id: EntityLocation.Grid, position: [row, col] } };
  });
  const tutorials = { completedTutorials: Object.keys(MergeTutorialConfig) };
  return memoryStore(
    Object.entries({ entities, tutorials, ...modules }).map(([module, value]) => [
      `${PLAYER}.meta.common.${module}`,
      JSON.stringify(value),
    ]),
  );
}
