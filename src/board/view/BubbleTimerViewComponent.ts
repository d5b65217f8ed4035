import type { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { easings, elasticOut } from '#engine/runs/easings';
import { par, to } from '#engine/runs/steps';
import type { TimerComponent } from '../components/TimerComponent';
import { ForeverActionComponent } from './ForeverActionComponent';
import { TimerViewComponent } from './TimerViewComponent';

/** The scale of an item inside its bubble. */
const ENCLOSED = 0.75;

/** A bubble around an item, with the seconds until it bursts. */
export class BubbleTimerViewComponent extends TimerViewComponent {
  bubble!: Node;
  /** The picture of the item. */
  sprite!: Node;
  label!: Label;
  /** The node of the whole item, which pulses gently. */
  item!: Node;
  /** Seconds in which the item grows and shrinks once. */
  swing = 1.36;

  /** Lets the bubble appear around the item, and both of them pulse gently. */
  show(): void {
    const { node, bubble, item, sprite, swing } = this;
    node.active = true;
    sprite.scale = ENCLOSED;
    Object.assign(bubble, { scale: 0, opacity: 0 });
    bubble.run(par(to(0.4, { opacity: 255 }), to(0.4, { scale: 1 }, elasticOut(1))));
    const floating = item.getComponent(ForeverActionComponent) ?? item.addComponent(ForeverActionComponent);
    floating.anims = ['bounce'];
    floating.runLoopAnim(swing);
  }

  /** Ignores a missing timer, for which the base class would let the bubble burst. */
  override async startTimer(timer: TimerComponent | null): Promise<void> {
    if (timer) await super.startTimer(timer);
  }

  protected override async run(timer: TimerComponent): Promise<void> {
    if (!this.node.active) this.show();
    await this.redraw(1, () => {
      this.label.string = String(Math.max(1, Math.ceil(timer.timeLeft / 1000)));
      return !timer.isExpired;
    });
  }

  /** Lets the bubble burst, and gives the item its own size back. */
  protected override async hide(): Promise<void> {
    const { node, bubble, item, sprite } = this;
    if (!node.active) return;
    item.getComponent(ForeverActionComponent)?.stopLoopAnim();
    sprite.run(to(0.5, { scale: 1 }, easings.elasticOut));
    await bubble.run(par(to(0.12, { scale: 1.3 }), to(0.12, { opacity: 0 }))).done;
    node.active = false;
  }
}
