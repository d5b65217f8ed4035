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

/** What the component factory of a board that clears groups has beside the common components. */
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
