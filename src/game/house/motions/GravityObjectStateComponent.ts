import type { Vec2 } from '#engine/geometry';
import { easings } from '#engine/runs/easings';
import type { Step } from '#engine/runs/Step';
import { par, seq, to, wait } from '#engine/runs/steps';
import { random } from '#system/random';
import { ObjectStateComponent, type Timing } from './ObjectStateComponent';
import { vary } from './vary';

interface GravityOptions extends Timing {
  /** The height of the throw, and the tilt at its highest point in degrees. */
  readonly peakYDelta?: number;
  readonly peakAngleDelta?: number;
  readonly randomFactor?: number;
}

interface Rest {
  readonly position: Vec2;
  readonly angle: number;
  readonly scaleX: number;
  readonly scaleY: number;
}

/** Lets the object fall into its place. When it disappears, it is thrown up and shrinks. */
export class GravityObjectStateComponent extends ObjectStateComponent<GravityOptions> {
  override duration = 1.36;
  peakYDelta = 120;
  peakAngleDelta = 10;
  #rest: Rest | null = null;

  override configure(options: GravityOptions): void {
    const { peakYDelta = this.peakYDelta, peakAngleDelta = this.peakAngleDelta, randomFactor } = options;
    this.peakYDelta = vary(peakYDelta, randomFactor);
    this.peakAngleDelta = vary(peakAngleDelta, randomFactor);
    super.configure(options);
  }

  protected override async animateToggle(isShown: boolean): Promise<void> {
    const { node } = this;
    const rest = this.#atRest();
    if (node.active === isShown) return;
    if (random() < 0.5) this.peakAngleDelta *= -1;
    Object.assign(node, rest, this.#peak(isShown ? 1 : 0));
    await this.play(seq(wait(this.delay), isShown ? this.#drop(rest) : this.#toss(rest)));
  }

  protected override instantToggle(isShown: boolean): void {
    Object.assign(this.node, this.#peak(isShown ? 0 : 1));
  }

  #atRest(): Rest {
    const { position, angle, scaleX, scaleY } = this.node;
    return (this.#rest ??= { position, angle, scaleX, scaleY });
  }

  /** Returns position and angle at the given share of the way up. */
  #peak(share: number): { position: Vec2; angle: number } {
    const { position, angle } = this.#atRest();
    return {
      position: { x: position.x, y: position.y + this.peakYDelta * share },
      angle: angle + this.peakAngleDelta * share,
    };
  }

  /** Lets the object land, squashes it, and lets it hop once more. */
  #drop({ position, angle, scaleY }: Rest): Step {
    const [d, blink] = [this.duration, 0.07 * this.duration];
    return seq(
      par(to(0.5 * d, { angle }, easings.sineOut), to(0.625 * d, { position }, easings.backIn)),
      to(blink, { scaleY: 0.9 * scaleY }),
      par(to(blink, { scaleY: 1.025 * scaleY }), to(0.095 * d, this.#peak(0.1))),
      par(
        to(blink, { scaleY }),
        seq(to(blink, { position, angle }, easings.backIn), to(blink, { scaleY: 0.95 * scaleY })),
      ),
      to(blink, { scaleY }),
    );
  }

  #toss({ position, angle, scaleY }: Rest): Step {
    const [d, blink] = [this.duration, 0.07 * this.duration];
    return seq(
      to(blink, { scaleY: 0.9 * scaleY }),
      par(to(blink, { scaleY: 1.05 * scaleY }), to(0.53 * d, this.#peak(0.3), easings.cubicOut)),
      to(0.33 * d, { position, angle }, easings.cubicIn),
      to(blink, { scale: 0.25 }),
    );
  }
}
