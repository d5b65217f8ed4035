import { EmitComponent } from '../../components/EmitComponents';
import type { Entity } from '../../entities/Entity';
import type { ProbabilityTable } from '../../entities/EntityProbability';

/** The keys of components that replace the candidates of an emit component. */
export type UpdateProbabilityKey =
  'selectableEntityProbability' | 'updateEntityProbabilityOnCreate' | 'updateEntityProbabilityOnTaskComplete';

/** Returns the emit component whose candidates the component of the key replaces, if both are enabled. */
export function getUpdatedEmit(entity: Entity, key: UpdateProbabilityKey): EmitComponent | null {
  const emit = entity.getEnabledComponent(entity.getEnabledComponent(key)?.emitComponent ?? '');
  return emit instanceof EmitComponent ? emit : null;
}

/** Replaces the candidates of a single entity. They are saved with it from now on. */
export function setEmitProbabilities(emit: EmitComponent, probabilities: ProbabilityTable): void {
  emit.setPersistentState(false);
  emit.setEntityProbabilities(probabilities);
  emit.setPersistentState(true);
}
