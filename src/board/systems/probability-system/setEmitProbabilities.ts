import { EmitComponent } from '../../components/EmitComponents';
import type { Entity } from '../../entities/Entity';
import type { ProbabilityTable } from '../../entities/EntityProbability';

/** The components that name the emit component whose candidates they replace. */
export type UpdateProbabilityKey =
  'selectableEntityProbability' | 'updateEntityProbabilityOnCreate' | 'updateEntityProbabilityOnTaskComplete';

/** The emit component that an update component names, when both are enabled. */
export function getUpdatedEmit(entity: Entity, key: UpdateProbabilityKey): EmitComponent | null {
  const emit = entity.getEnabledComponent(entity.getEnabledComponent(key)?.emitComponent ?? '');
  return emit instanceof EmitComponent ? emit : null;
}

/** From now on the candidates belong to this one entity, and are saved with it. */
export function setEmitProbabilities(emit: EmitComponent, probabilities: ProbabilityTable): void {
  emit.setPersistentState(false);
  emit.setEntityProbabilities(probabilities);
  emit.setPersistentState(true);
}
