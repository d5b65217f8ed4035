import type { Entity } from '#board/entities/Entity';

/** Lets the player touch what offers a choice, also while the rest of the board is dimmed. */
export class SelectableEntityProbabilityValidator {
  validate(entity: Entity): boolean {
    return entity.getComponent('selectableEntityProbability') !== null;
  }
}
