import type { Vec2 } from '#engine/geometry';
import { easings } from '#engine/runs/easings';
import { seq, to, wait } from '#engine/runs/steps';
import { ObjectStateComponent, type Timing } from './ObjectStateComponent';
import { vary } from './vary';

interface BounceOptions extends Timing {
  readonly xAxisFactor?: number;
  readonly yAxisFactor?: number;
  readonly randomFactor?: number;
}

/** Squashes and stretches the object once, both when it appears and when it disappears. */
export class BounceObjectStateComponent extends ObjectStateComponent<BounceOptions> {
  xAxisFactor = 0.1;
  yAxisFactor = -0.1;
  #base: Vec2 | null = null;

  override configure(options: BounceOptions): void {
    const { xAxisFactor = this.xAxisFactor, yAxisFactor = this.yAxisFactor, randomFactor } = options;
    this.xAxisFactor = vary(xAxisFactor, randomFactor);
    this.yAxisFactor = vary(yAxisFactor, randomFactor);
    super.configure(options);
  }

  protected override async animateToggle(isShown: boolean): Promise<void> {
    const { node, delay, duration, xAxisFactor, yAxisFactor } = this;
    const base = this.#rest();
    if (node.active === isShown || (xAxisFactor === 0 && yAxisFactor === 0)) return;
    const stretched = (share: number) => ({
      scaleX: base.x * (1 + xAxisFactor * share),
      scaleY: base.y * (1 + yAxisFactor * share),
    });
    node.setScale(base.x, base.y);
    await this.play(
      seq(
        wait(delay),
        to(duration / 4, stretched(-0.75), easings.cubicIn),
        to(duration / 2, stretched(1), easings.cubicOut),
        to(duration / 4, stretched(0), easings.cubicIn),
      ),
    );
  }

  protected override instantToggle(): void {
    const { x, y } = this.#rest();
    this.node.setScale(x, y);
  }

  #rest(): Vec2 {
    return (this.#base ??= { x: this.node.scaleX, y: this.node.scaleY });
  }
}
