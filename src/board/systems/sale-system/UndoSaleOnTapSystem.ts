import { TapSystem } from '../../input/TapSystem';
import { PipelineProcessSystem } from '../System';
import { SaleSystem } from './SaleSystem';

export class UndoSaleOnTapSystem extends PipelineProcessSystem {
  override process(): boolean {
    const tapped = this.world.getState(TapSystem.STATE_TAP)?.data.entity;
    if (tapped?.getComponent('undoSaleOnTap')) this.world.setState(SaleSystem.STATE_DO_UNDO_SALE, {});
    return false;
  }
}
