import type { Entity } from '#board/entities/Entity';
import { deepEqual } from '#core/data/deepEqual';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import type { Board } from '#game/testing/Board';

/** What a board that was loaded lacks, or has otherwise than the one that was saved. New orders are no loss. */
export function findLosses(saved: Board, loaded: Board): string[] {
  // A tutorial begins its step anew, and with it what the step does to the items.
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
  // A lock that an item brings along begins anew, too.
  return isTaught || MergeEntityConfig[type]?.lockByTimer ? { id, type } : { id, type, components };
}
