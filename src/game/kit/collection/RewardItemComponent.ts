import type { RewardEntry } from '#board/tasks/Task';
import { Inject } from '#core/di/Inject';
import type { Label } from '#engine/drawing/Label';
import type { Sprite } from '#engine/drawing/Sprite';
import { fitFrame } from '../pieces/pictures';
import { ItemComponent } from './ItemComponent';

/** Shows a reward. The amount is hidden for a single piece. */
export class RewardItemComponent extends ItemComponent<RewardEntry> {
  amountLabel: Label | null = null;
  icon: Sprite | null = null;
  showSingleAmount = false;
  /** Whether the icon is hidden if the reward has no picture. Otherwise it shows the picture of the prefab. */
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
