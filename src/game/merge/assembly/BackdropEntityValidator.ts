import type { Entity } from '#board/entities/Entity';
import { nodeOf } from '#board/view/nodeOf';
import type { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import type { EntityValidator } from '../MergeGame';

/** While a tutorial dims the board, accepts only items that the tutorial allows to be touched. */
export class BackdropEntityValidator implements EntityValidator {
  constructor(private readonly backdropManager: Pick<BackdropManager, 'hasInput'>) {}

  validate(entity: Entity): boolean {
    const node = nodeOf(entity);
    return node !== null && this.backdropManager.hasInput(node);
  }
}
