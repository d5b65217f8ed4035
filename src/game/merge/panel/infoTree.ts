import type { EntityInfoStateData, IEntityInfoState } from './EntityInfoState';
import type { EntityInfoViewComponent } from './views';

/** A state of the panel, with the view that it fills. Its branches are only tried if the state applies. */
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

/** Shows the views that have been filled, and hides the others. A view can be in several places of the tree. */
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
