import { frames } from '#engine/frames';
import type { Vec2 } from '#engine/geometry';
import { easings } from '#engine/runs/easings';
import { par, seq, set, to, wait } from '#engine/runs/steps';
import { ObjectStateComponent, type Timing } from './ObjectStateComponent';
import { vary } from './vary';

interface SweepOptions extends Timing {
  readonly sweepInterval?: number;
  readonly sweepCount?: number;
  readonly sweepOffset?: Vec2;
  readonly randomFactor?: number;
}

/** Objects within the same cell of this grid are swept away together. */
const GRID = { x: 90, y: 70 };

/** Sweeps the object away. All objects nearby disappear in several strokes of a broom, one after another. */
export class SweepObjectStateComponent extends ObjectStateComponent<SweepOptions> {
  /** Seconds between two strokes. */
  sweepInterval = 0.525;
  sweepCount = 3;
  /** The distance that the object flies. */
  sweepOffset: Vec2 = { x: 100, y: 250 };
  /** The number of the stroke that moves the object, and the side to which it flies. */
  protected sweepIndex = 0;

  override configure(options: SweepOptions): void {
    this.sweepInterval = options.sweepInterval ?? this.sweepInterval;
    this.sweepCount = options.sweepCount ?? this.sweepCount;
    const { x, y } = options.sweepOffset ?? this.sweepOffset;
    const place = this.node.toWorld();
    const stroke = (Math.floor(place.x / GRID.x) + Math.floor(place.y / GRID.y)) % this.sweepCount;
    this.sweepIndex = Math.abs(stroke);
    this.sweepOffset = { x: vary(x, options.randomFactor), y: vary(y, options.randomFactor) };
    this.duration = vary(this.duration, options.randomFactor);
    super.configure(options);
  }

  protected get side(): number {
    return this.sweepIndex % 2 === 1 ? -1 : 1;
  }

  /** Resolves just before the object flies, so that the leaves of the effect can fly at the same time. */
  protected override async animateToggle(isShown: boolean): Promise<void> {
    const { node, duration, delay, side, sweepInterval, sweepIndex, sweepOffset } = this;
    if (node.active === isShown) return;
    const fly = par(
      to(duration, { x: node.x + sweepOffset.x * side }, easings.cubicOut),
      to(duration, { y: node.y + sweepOffset.y }, easings.cubicIn),
      to(duration, { opacity: 0, angle: 15 * side, scale: 0 }, easings.sineOut),
    );
    node.run(seq(wait(delay + sweepInterval * sweepIndex), fly, set({ active: isShown })));
    await frames.pause(Math.max(0, delay + sweepInterval * (sweepIndex - 0.25)));
  }

  protected override instantToggle(isShown: boolean): void {
    this.node.active = isShown;
  }
}
