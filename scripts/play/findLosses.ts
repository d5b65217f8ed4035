import type { Entity } from '#board/entities/Entity';
import { deepEqual } from '#core/data/deepEqual';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import type { Board } from '#game/testing/Board';

/** Returns the differences between the board that was saved and the one that was loaded. New orders do not count. */
export function findLosses(saved: Board, loaded: Board): string[] {
  // A tutorial repeats its present step after loading, and with it the changes of items.
  const isTaught = [saved, loaded].some(({ grid }) => grid.placed('tutorialTarget').length > 0);
  const found = describe(loaded, isTaught);
  return [...describe(saved, isTaught)]
    .filter(([name, value]) => !deepEqual(value, found.get(name)))
    .map(([name, value]) => `${name}: ${JSON.stringify(value)} became ${JSON.stringify(found.get(name))}`);
}

const describe = ({ game, grid, player, orders }: Board, isTaught: boolean) =>
  new Map<string, unknown>([
    ...grid
      .placed('render')
      .map(({ cell, entity }) => [`item at ${cell.id}`, describeItem(entity, isTaught)] as const),
    ...orders.map(
      ({ type, group, id, parts, state }) => [`${type} order ${group} ${id}`, { parts, state }] as const,
    ),
    ...player.items.serialize().map(({ spec, name, amount }) => [`${spec} ${name}`, amount] as const),
    ['inventory', player.storedItems],
    ['storage', player.modules.entityPool.getEntities()],
    ['tutorials', isTaught || game.world.getComponent('tutorial')?.serialize()],
  ]);

function describeItem(entity: Entity, isTaught: boolean): object {
  const { id, type, components } = entity.serialize();
  // The timer of an item's own lock also begins again.
  return isTaught || MergeEntityConfig[type]?.lockByTimer ? { id, type } : { id, type, components };
}
