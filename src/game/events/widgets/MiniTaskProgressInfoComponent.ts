import type { Label } from '#engine/drawing/Label';
import type { ProgressBar } from '#engine/drawing/ProgressBar';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { ItemRef } from '#framework/user-items/UserItemNames';
import { rewardNode } from '#game/player/counters/reward.prefab';

/** Shows the progress of the current task of an event, and its reward. */
export class MiniTaskProgressInfoComponent extends Component {
  label!: Label;
  bar!: ProgressBar;
  rewards!: Node;

  setProgress(value: number, total: number): void {
    this.label.string = `${value}/${total}`;
    this.bar.progress = total > 0 ? value / total : 0;
  }

  setRewards(rewards: readonly ItemRef[]): void {
    this.rewards.destroyChildren();
    for (const { spec, name } of rewards) this.rewards.addChild(rewardNode({ type: spec, name }));
  }
}
