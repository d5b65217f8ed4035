import { RemoveSystem } from '../RemoveSystem';
import { PipelineProcessSystem } from '../System';
import { ChangeEntitySystem } from './ChangeEntitySystem';

/** Reports the replaced entities as removed. */
export class RemoveOnChangeEntitySystem extends PipelineProcessSystem {
  override process(): boolean {
    for (const { prevEntity } of this.world.pushed(ChangeEntitySystem.STATE_CHANGE_ENTITY))
      this.world.pushState(RemoveSystem.STATE, { entity: prevEntity });
    return false;
  }
}
