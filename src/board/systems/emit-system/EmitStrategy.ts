import type { Entity } from '../../entities/Entity';
import type { EntitySystem } from '../EntitySystem';
import type { EmitData } from './EmitData';

/** Makes what an emitter gives. */
export interface EmitStrategy {
  getEmitEntity(data: EmitData): Entity | null;
}

/** Draws one of the emitter's candidates and uses it up. */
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
