import { GridComponent } from '#board/components/GridComponent';
import type { World } from '#board/entities/World';
import type { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import type { EntityQuery } from '#board/finders/EntityQuery';
import { nodeOf } from '#board/view/nodeOf';
import type { TargetFinder } from '#framework/scenarios/TargetResolver';

/** Cells of the board, and the items in them. */
export interface GridTarget {
  readonly type: 'grid';
  readonly grid: 'tiles';
  readonly cells?: readonly { readonly row: number; readonly col: number }[];
  readonly entity?: EntityQuery;
  /** By default, the target includes both the cell and its items. */
  readonly only?: 'entities' | 'cell';
  /** The index of a single node, if several are found. */
  readonly index?: number;
}

declare module '#framework/scenarios/TargetResolver' {
  interface ScenarioTargets {
    grid: GridTarget;
  }
}

export const gridTargets =
  (world: World, entityFinder: ByConfigEntityFinder): TargetFinder =>
  (target) => {
    if (typeof target !== 'object' || !('type' in target) || target.type !== 'grid') return null;
    const component = world.getEnabledComponent(target.grid);
    if (!(component instanceof GridComponent)) return null;
    const { grid } = component;
    const { cells = [], entity: query, only, index } = target;
    const listed = cells.flatMap(({ row, col }) => {
      const cell = grid.getCell(row, col);
      return cell ? [{ cell, entities: cell.entities }] : [];
    });
    const matching = query
      ? grid.cells.flat().flatMap((cell) => {
          const entities = cell ? entityFinder.filter(cell.entities, query) : [];
          return cell && entities.length > 0 ? [{ cell, entities }] : [];
        })
      : [];
    const nodes = [...listed, ...matching].flatMap(({ cell, entities }) => [
      ...(only === 'entities' ? [] : [nodeOf(cell)]),
      ...(only === 'cell' ? [] : entities.map(nodeOf)),
    ]);
    return index === undefined ? nodes : [nodes[index]];
  };
