import type { ComponentKey } from '#board/entities/ComponentTypes';
import type { Entity } from '#board/entities/Entity';
import type { PartCounts } from '#board/tasks/Task';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';

export interface Balance {
  /** All items that were on the board. */
  before: Iterable<Entity>;
  gone: readonly Entity[];
  come: readonly Entity[];
  /** The items that the player has given away. */
  given: PartCounts;
}

type Types = readonly string[];

/**
 * Throws an error unless each removed item has left the right result, and each new item has a source. It uses the
 * catalogue and the data of the items, and not what the rules of the board report.
 */
export function settle({ before, gone, come, given }: Balance): void {
  const { results, singles } = pairUp(gone, { ...given });
  const rest = come.map(({ type }) => type);
  const take = (types: Types): boolean => {
    const index = rest.findIndex((type) => types.includes(type));
    if (index >= 0) rest.splice(index, 1);
    return index >= 0;
  };

  for (const types of [...results.map((type) => [type]), ...singles.flatMap(remainsOf)])
    if (!take(types)) throw new Error(`Nothing is left of an item, but should be: ${types.join(' or ')}`);
  for (const type of results) sideGiftsOf(type).forEach(take);

  // A tapped generator gives one item. Generators that need no tap can give any number.
  const emitters = [...before, ...come];
  const automatic = new Set(emitters.flatMap((entity) => giftsOf(entity, 'emitAuto')));
  const [tapped, ...surplus] = rest.filter((type) => !automatic.has(type));
  if (tapped && !emitters.some((entity) => giftsOf(entity, 'emitOnTap').includes(tapped)))
    surplus.push(tapped);
  if (surplus.length > 0) throw new Error(`Items came out of nowhere: ${surplus.join(', ')}`);
}

/**
 * Separates the removed items: those that were merged, by their result, and the others. Items that the player gave away
 * are left out.
 */
function pairUp(gone: readonly Entity[], given: PartCounts) {
  const results: string[] = [];
  const singles = new Set<Entity>();
  for (const entity of gone) {
    const { type } = entity;
    const result = MergeEntityConfig[type]?.mergeIn;
    const twin = [...singles].find((single) => single.type === type);
    if (given[type]) given[type]--;
    else if (result && twin && singles.delete(twin)) results.push(result);
    else singles.add(entity);
  }
  return { results, singles: [...singles] };
}

/** Returns the additional items of a merge: a coin, or a second item in a bubble. */
function sideGiftsOf(type: string): Types[] {
  const { generateOnMerge, generateWithProbabilityOnMerge } = MergeEntityConfig[type] ?? {};
  return [generateOnMerge, generateWithProbabilityOnMerge?.entity].flatMap((gift) => (gift ? [[gift]] : []));
}

const LEAVING_NOTHING: readonly ComponentKey[] = ['removeOnEmit', 'removeOnTap', 'removeOnMergeNeighbor'];

/** Returns the items that replace one that disappears by itself. */
function remainsOf(entity: Entity): Types[] {
  const contents = giftsOf(entity, 'emitOnRemove');
  if (contents.length > 0) return [contents];
  if (LEAVING_NOTHING.some((key) => entity.getComponent(key))) return [];
  const change = entity.getComponent('metaTaskChangeEntity');
  if (change) return [[change.entityKey]];
  throw new Error(`An item is lost: ${entity.type}`);
}

const giftsOf = (entity: Entity, key: 'emitOnTap' | 'emitAuto' | 'emitOnRemove'): Types =>
  Object.keys(entity.getComponent(key)?.entities ?? {});
