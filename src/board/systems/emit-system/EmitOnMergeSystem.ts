import { MergeSystem } from '../merge-system/MergeSystem';
import type { EmitData, EmitTrigger } from './EmitData';
import { EmitSystem } from './EmitSystem';

/** Lets the result of a merge emit at once. */
export class EmitOnMergeSystem extends EmitSystem {
  protected readonly trigger: EmitTrigger = 'emitOnMerge';

  protected override getEmitData(): readonly EmitData[] {
    const { trigger } = this;
    const merge = this.world.getState(MergeSystem.STATE_MERGE)?.data;
    if (!merge?.entity.hasEnabledComponent(trigger)) return [];
    const { grid, cell, entity } = merge;
    return [{ trigger, grid, cell, entity }];
  }

  /** Does not count the emit. A new generator would otherwise disappear before it has given all its items. */
  protected override updateEmit(): void {}
}

/** Does the same with a probability, which `ProbabilityEmitValidator` checks. */
export class EmitWithProbabilityOnMergeSystem extends EmitOnMergeSystem {
  protected override readonly trigger = 'emitWithProbabilityOnMerge';
}
