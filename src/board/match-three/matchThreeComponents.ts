import type { ComponentClasses } from '../entities/ComponentFactory';
import { CombinationComponent, GroupComponent } from './CombinationComponents';
import {
  ExplodeAffectNeighborsComponent,
  ExplodeBlastAsCombinationComponent,
  ExplodeComponent,
  ExplodeLayerOnExplodeComponent,
  ExplodeLayerOnRemoveComponent,
  ExplodeOnBlastComponent,
  ExplodeOnBlastNeighborComponent,
  ExplodeOnCombinationNeighborComponent,
  ExplodeOneCellComponent,
  ExplodeOnExplodeNeighborComponent,
  GoalComponent,
} from './ExplodeComponents';

/**
 * The component classes that match-three boards have in addition to `boardComponents`.
 * @waiting for a board on which equal neighbours are cleared instead of merged
 */
export const matchThreeComponents = {
  combination: CombinationComponent,
  explode: ExplodeComponent,
  explodeAffectNeighbors: ExplodeAffectNeighborsComponent,
  explodeBlastAsCombination: ExplodeBlastAsCombinationComponent,
  explodeLayerOnExplode: ExplodeLayerOnExplodeComponent,
  explodeLayerOnRemove: ExplodeLayerOnRemoveComponent,
  explodeOnBlast: ExplodeOnBlastComponent,
  explodeOnBlastNeighbor: ExplodeOnBlastNeighborComponent,
  explodeOnCombinationNeighbor: ExplodeOnCombinationNeighborComponent,
  explodeOneCell: ExplodeOneCellComponent,
  explodeOnExplodeNeighbor: ExplodeOnExplodeNeighborComponent,
  goal: GoalComponent,
  group: GroupComponent,
} satisfies ComponentClasses;
