import type { ProgressBar } from '#engine/drawing/ProgressBar';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { Run } from '#engine/runs/Run';
import { seq, to, wait } from '#engine/runs/steps';
import type { SpinnerComponent } from '../ui/SpinnerComponent';
import { SceneTransitionComponent } from './SceneTransitionComponent';

export interface Motion {
  readonly node: Node;
  /** Where it comes from: (1, 0) is the right edge, (-1, 1) the upper left corner. */
  readonly direction: Vec2;
}

export interface MotionLayer {
  readonly motions: readonly Motion[];
}

/** Moves a node between its place and a point outside of the screen, and rotates it on the way. */
class Flight {
  readonly #place: Vec2;
  #distance = 0;

  constructor(
    private readonly screen: Node,
    private readonly motion: Motion,
  ) {
    this.#place = motion.node.position;
    for (const node of [screen, motion.node]) node.on('size', () => (this.distance = this.#distance));
  }

  /** 0 at its place, 1 outside of the screen. */
  get distance(): number {
    return this.#distance;
  }

  set distance(value: number) {
    this.#distance = value;
    const { node, direction } = this.motion;
    const { x, y } = this.#place;
    node.position = {
      x: x + (value * direction.x * (this.screen.width + node.width)) / 2,
      y: y + (value * direction.y * (this.screen.height + node.height)) / 2,
    };
  }
}

/**
 * Covers the screen with layers that fly in one after another. When that lasts, a hint appears. Its node is as large
 * as the screen.
 */
export class MotionSceneTransitionComponent extends SceneTransitionComponent {
  /** The delay between the starts of two layers, as a share of the time for one layer. */
  animationLayerDelay = 0.3;
  motionLayers: readonly MotionLayer[] = [];
  /** Invisible at first. */
  hintNode: Node | null = null;
  /** Seconds, as are the next two. */
  hintShowDelay = 5;
  hintShowDuration = 1;
  hintHideDuration = 1;
  spinnerComponent: SpinnerComponent | null = null;
  progressBar: ProgressBar | null = null;

  #flights: readonly (readonly Flight[])[] = [];

  override onLoad(): void {
    this.#flights = this.motionLayers.map(({ motions }) =>
      motions.map((motion) => new Flight(this.node, motion)),
    );
  }

  override reset(): void {
    for (const flight of this.#flights.flat()) flight.distance = 0;
    this.disable();
  }

  override async show(): Promise<void> {
    this.scheduleOnce(this.showHint, this.hintShowDelay);
    const duration = this.showAnimationDuration;
    const delay = (duration / this.#flights.length) * this.animationLayerDelay;
    const runs = this.#flights.flatMap((layer, i) =>
      layer.map((flight) => {
        flight.distance = 1;
        return new Run(flight, seq(wait(delay * i), to(duration, { distance: 0 }, easings.sineOut)));
      }),
    );
    await Promise.all(runs.map(({ done }) => done));
  }

  override async hide(): Promise<void> {
    await this.hideHint();
    const leave = to(this.hideAnimationDuration, { distance: 1 }, easings.sineIn);
    await Promise.all(this.#flights.flat().map((flight) => new Run(flight, leave).done));
  }

  override showProgress(share: number): void {
    if (this.progressBar) this.progressBar.progress = share;
  }

  override async showHint(): Promise<void> {
    await Promise.all([this.spinnerComponent?.show(), this.#fadeHint(255, this.hintShowDuration)]);
  }

  override async hideHint(): Promise<void> {
    this.unschedule(this.showHint);
    await this.#fadeHint(0, this.hintHideDuration);
  }

  /** A fade that starts halfway takes half of the duration. */
  async #fadeHint(opacity: number, duration: number): Promise<void> {
    const hint = this.hintNode;
    if (!hint) return;
    hint.stopRuns(HINT);
    // Animations do not run on an inactive node, so the fade must take no time there.
    const share = hint.activeInHierarchy ? Math.abs(opacity - hint.opacity) / 255 : 0;
    await hint.run(to(share * duration, { opacity }), HINT).done;
  }
}

const HINT = 'hint';
