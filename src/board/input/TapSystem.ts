import type { Cell } from '../entities/Cell';
import type { Entity } from '../entities/Entity';
import { setState } from '../entities/State';
import { PipelineProcessSystem } from '../systems/System';

/** Turns a tap on a cell into a tap on the item there, when that item reacts to taps. */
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
