import type { Selection } from '../../components/SelectionStateComponent';
import type { World } from '../../entities/World';
import type { SelectionProducer } from '../selection-system/SelectionSystem';
import { MergeSystem } from './MergeSystem';

/** Selects the result of a merge. */
export class MergeSelectionProducer implements SelectionProducer {
  static readonly SOURCE_MERGE = Symbol('MergeSelectionProducer.SOURCE_MERGE');

  produce(world: World): Selection | null {
    const merge = world.getState(MergeSystem.STATE_MERGE)?.data;
    return merge
      ? { source: MergeSelectionProducer.SOURCE_MERGE, cell: merge.cell, entity: merge.entity }
      : null;
  }
}
