import { deepEqual } from '#core/data/deepEqual';
import type { Entity } from '#board/entities/Entity';
import { MergeEntityConfig } from '#game/configs/merge/MergeEntityConfig';
import type { Board } from '#game/merge/memory/Board';

/** All that must outlive a visit, by a name that tells what it is. */
export type Snapshot = ReadonlyMap<string, unknown>;

export function takeSnapshot({ game, grid, player, orders }: Board): Snapshot {
  // A load begins the step of a tutorial anew, and with it what the step does to the items.
  const isTaught = grid.placed('tutorialTarget').length > 0;
  return new Map<string, unknown>([
    ...grid
      .placed('render')
      .map(({ cell, entity }) => [`item at ${cell.id}`, recordOf(entity, isTaught)] as const),
    ...orders.map(
      ({ type, group, id, parts, state }) => [`${type} order ${group} ${id}`, { parts, state }] as const,
    ),
    ...player.items.serialize().map(({ spec, name, amount }) => [`${spec} ${name}`, amount] as const),
    ['inventory', player.inventory.getInventoryEntities()],
    ['storage', player.entityPool.getEntities()],
    ['tutorial', game.world.getComponent('tutorial')?.serialize()],
  ]);
}

function recordOf(entity: Entity, isTaught: boolean): object {
  const { id, type, components } = entity.serialize();
  // So does a lock that an item brings along.
  return isTaught || MergeEntityConfig[type]?.lockByTimer ? { id, type } : { id, type, components };
}

/** What is missing or different after a load. Something new may have come up: an order, for instance. */
export const findLosses = (before: Snapshot, after: Snapshot): string[] =>
  [...before]
    .filter(([name, value]) => !deepEqual(value, after.get(name)))
    .map(([name, value]) => `${name}: ${JSON.stringify(value)} became ${JSON.stringify(after.get(name))}`);
