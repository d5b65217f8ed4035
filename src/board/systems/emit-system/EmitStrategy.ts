import type { Entity } from '../../entities/Entity';
import type { EntitySystem } from '../EntitySystem';
import type { EmitData } from './EmitData';

/** Creates the entity that is emitted. */
export interface EmitStrategy {
  getEmitEntity(data: EmitData): Entity | null;
}

/** Draws one of the candidates of the emitter, whose amount falls by one. */
export class RandomEntityEmitStrategy implements EmitStrategy {
  readonly #entitySystem: EntitySystem;

  constructor({ entitySystem }: { entitySystem: EntitySystem }) {
    this.#entitySystem = entitySystem;
  }

  getEmitEntity({ entity, trigger }: EmitData): Entity | null {
    const component = entity.getComponent(trigger);
    return component?.hasEntities ? this.#entitySystem.createRandomEntity(component.entities) : null;
  }
}
