import type { RewardEntry } from '#board/tasks/Task';
import { Inject } from '#core/di/Inject';
import type { Label } from '#engine/drawing/Label';
import type { Sprite } from '#engine/drawing/Sprite';
import { fitFrame } from '../pieces/pictures';
import { ItemComponent } from './ItemComponent';

/** Shows a reward. A single thing needs no number. */
export class RewardItemComponent extends ItemComponent<RewardEntry> {
  amountLabel: Label | null = null;
  icon: Sprite | null = null;
  showSingleAmount = false;
  /** Otherwise what has no picture of its own shows that of the prefab. */
  hideWithoutSprite = false;

  override bind(reward: RewardEntry): void {
    const { amountLabel, icon } = this;
    const { amount = 1 } = reward;
    if (amountLabel) {
      amountLabel.string = String(amount);
      amountLabel.node.active = amount > (this.showSingleAmount ? 0 : 1);
    }
    const frame = Inject(this, 'IconBuilder').create(reward);
    if (frame && icon) fitFrame(icon.node, frame);
    if (!frame && this.hideWithoutSprite) this.node.active = false;
  }
}
