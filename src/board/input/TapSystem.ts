import type { Cell } from '../entities/Cell';
import type { Entity } from '../entities/Entity';
import { setState } from '../entities/State';
import { PipelineProcessSystem } from '../systems/System';

/** Reports a tap on a cell as a tap on the item in it, if the item has the "tap" component. */
export class TapSystem extends PipelineProcessSystem {
  static readonly STATE_DO_TAP = setState<{ cell: Cell }>('doTap');
  static readonly STATE_TAP = setState<{ cell: Cell; entity: Entity }>('tap');

  override process(): boolean {
    const cell = this.world.getState(TapSystem.STATE_DO_TAP)?.data.cell;
    const entity = cell?.getEntity();
    if (cell && entity?.hasEnabledComponent('tap'))
      this.world.setState(TapSystem.STATE_TAP, { cell, entity });
    return false;
  }
}
