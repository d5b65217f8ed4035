import type { EntityInfoStateData, IEntityInfoState } from './EntityInfoState';
import type { EntityInfoViewComponent } from './views';

/** States of the panel, each with the view that it fills. The branches are only tried where the state applies. */
export interface InfoTree {
  readonly view?: EntityInfoViewComponent;
  readonly fill: (data: EntityInfoStateData) => boolean;
  readonly branches: readonly InfoTree[];
  /** Whether the first branch that applies is the only one shown. */
  readonly isChoice?: true;
}

export const shown = <View extends EntityInfoViewComponent>(
  view: View,
  state: IEntityInfoState<View>,
  ...branches: readonly InfoTree[]
): InfoTree => ({ view, fill: (data) => state.update(view, data), branches });

export const firstOf = (...branches: readonly InfoTree[]): InfoTree => ({
  fill: () => true,
  branches,
  isChoice: true,
});

/** A view may stand in several places of the tree; it is hidden unless a state has filled it in one of them. */
export function showInfo(tree: InfoTree, data: EntityInfoStateData): void {
  const filled = new Set<EntityInfoViewComponent>();
  const apply = ({ view, fill, branches, isChoice }: InfoTree): boolean => {
    if (!fill(data)) return false;
    if (view) filled.add(view);
    for (const branch of branches) if (apply(branch) && isChoice) break;
    return true;
  };
  apply(tree);
  for (const view of viewsOf(tree)) view.node.active = filled.has(view);
}

const viewsOf = ({ view, branches }: InfoTree): EntityInfoViewComponent[] => [
  ...(view ? [view] : []),
  ...branches.flatMap(viewsOf),
];
