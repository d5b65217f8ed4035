import type { Vec2 } from '#engine/geometry';
import { easings } from '#engine/runs/easings';
import { seq, set, to, wait } from '#engine/runs/steps';
import { ObjectStateComponent, type Timing } from './ObjectStateComponent';

interface ScaleOptions extends Timing {
  /** The point of the object that stays in place, from (0, 0) at the lower left to (1, 1) at the upper right. */
  readonly anchorPoint?: Vec2;
}

/** Lets the object grow from a point, and shrink into it. */
export class ScaleObjectStateComponent extends ObjectStateComponent<ScaleOptions> {
  anchorPoint: Vec2 = { x: 0.5, y: 0.5 };

  override configure(options: ScaleOptions): void {
    this.anchorPoint = options.anchorPoint ?? this.anchorPoint;
    super.configure(options);
  }

  protected override async animateToggle(isShown: boolean): Promise<void> {
    const { node, delay, duration, anchorPoint } = this;
    if (node.active === isShown) return;
    const { scale, position, anchorX, anchorY } = node;
    node.active = true;
    node.setAnchor(anchorPoint.x, anchorPoint.y);
    node.position = {
      x: position.x + (anchorPoint.x - anchorX) * node.width * node.scaleX,
      y: position.y + (anchorPoint.y - anchorY) * node.height * node.scaleY,
    };
    if (isShown) Object.assign(node, { opacity: 255, scale: 0 });
    await this.play(
      seq(
        wait(delay),
        to(duration, { scale: isShown ? scale : 0 }, isShown ? easings.backOut : easings.backIn),
        // The node is inactive now, but gets its scale back, so that it can appear again.
        set({ anchorX, anchorY, position, scale, active: isShown }),
      ),
    );
  }

  protected override instantToggle(isShown: boolean): void {
    this.node.active = isShown;
  }
}
