import { EntitySystem } from '../EntitySystem';
import { PipelineProcessSystem } from '../System';
import { getUpdatedEmit, setEmitProbabilities } from './setEmitProbabilities';

/** Gives new generators the prepared contents of their type, as long as there are some left. */
export class OnCreateUpdateEntityProbabilitySystem extends PipelineProcessSystem {
  override process(): boolean {
    const presets = this.world.getEnabledComponent('entityProbabilityPreset');
    if (!presets) return false;
    for (const { entity } of this.world.pushed(EntitySystem.STATE_CREATE_ENTITY)) {
      const probabilities = presets.getPresetProbabilities(entity.type);
      const emit = probabilities && getUpdatedEmit(entity, 'updateEntityProbabilityOnCreate');
      if (!emit) continue;
      setEmitProbabilities(emit, probabilities);
      presets.increasePreset(entity.type);
    }
    return false;
  }
}
