import type { Cell } from '../entities/Cell';

const comparisons = {
  isTrue: () => true,

  byType(a: Cell, b: Cell): boolean {
    const [entityA, entityB] = [a.getEntity(), b.getEntity()];
    return entityA !== null && entityB !== null && entityA !== entityB && entityA.type === entityB.type;
  },

  byGroup(a: Cell, b: Cell): boolean {
    const id = groupOf(a);
    return id !== 0 && id === groupOf(b);
  },
};

const groupOf = (cell: Cell): number => cell.getEntity()?.getComponent('group')?.id ?? 0;

/** Comparisons that decide whether the items of two cells can be combined. */
export const CellComparer = {
  ...comparisons,

  /** Uses the comparison of the given name. Returns false when there is none. */
  compare: (name: string, a: Cell, b: Cell): boolean =>
    Object.hasOwn(comparisons, name) && comparisons[name as keyof typeof comparisons](a, b),
};
