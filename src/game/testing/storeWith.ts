import type { PlainRecord } from '#core/data/records';
import { EntityLocation } from '#game/merge/boardNames';
import type { MetaEntityRecord } from '#game/merge/sync/EntityRecords';
import { MergeTutorialConfig } from '#game/merge/tutorial/MergeTutorialConfig';
import { type KeyValueStore, memoryStore } from '#system/storage';

/** The id of the player if there was no sign-in. */
export const PLAYER = 'player';

/** The amounts of resources by name, such as energy. */
export type Resources = Readonly<Record<string, number>>;

/**
 * Creates the store of a player who has only these items on the board, by cell, and has finished all tutorials. Without
 * resources, the player has those of a new one.
 */
export function storeWith(
  items: Readonly<Record<string, string>>,
  modules: PlainRecord = {},
  resources?: Resources,
): KeyValueStore {
  const entities = Object.entries(items).map(([place, type]): MetaEntityRecord => {
    const [row = 0, col = 0] = place.split(':').map(Number);
    return { id: place, type, components: {}, location: { id: EntityLocation.Grid, position: [row, col] } };
  });
  const tutorials = { completedTutorials: Object.keys(MergeTutorialConfig) };
  const saved = Object.entries({ entities, tutorials, ...modules }).map(
    ([module, value]): [string, unknown] => [`meta.common.${module}`, value],
  );
  if (resources) {
    const owned = Object.entries(resources).map(([name, amount]) => ({ spec: 'resources', name, amount }));
    saved.push(['user.items', owned]);
  }
  return memoryStore(saved.map(([key, value]) => [`${PLAYER}.${key}`, JSON.stringify(value)]));
}
