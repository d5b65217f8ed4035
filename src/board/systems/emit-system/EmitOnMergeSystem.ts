import { MergeSystem } from '../merge-system/MergeSystem';
import type { EmitData, EmitTrigger } from './EmitData';
import { EmitSystem } from './EmitSystem';

/** Lets what comes of a merge emit at once. */
export class EmitOnMergeSystem extends EmitSystem {
  protected readonly trigger: EmitTrigger = 'emitOnMerge';

  protected override getEmitData(): readonly EmitData[] {
    const { trigger } = this;
    const merge = this.world.getState(MergeSystem.STATE_MERGE)?.data;
    if (!merge?.entity.hasEnabledComponent(trigger)) return [];
    const { grid, cell, entity } = merge;
    return [{ trigger, grid, cell, entity }];
  }
}

/** The same by chance: its validators decide. */
export class EmitWithProbabilityOnMergeSystem extends EmitOnMergeSystem {
  protected override readonly trigger = 'emitWithProbabilityOnMerge';
}
