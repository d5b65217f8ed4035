import type { Texture } from 'pixi.js';
import { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';

export interface FrameOptions {
  /** The pictures, in their order. */
  atlas?: readonly Texture[];
  startFrameIndex?: number;
  fps?: number;
  timeScale?: number;
  /** Seconds before the first frame. */
  delay?: number;
  loop?: boolean;
  /** Whether the last picture stays visible. Otherwise the first one is shown again. */
  stopOnLastFrame?: boolean;
}

/** Shows one picture after the other on its node's sprite. */
export class SpriteAtlasAnimationComponent extends Component {
  static override readonly requires = [Sprite];

  playOnLoad = false;
  options: FrameOptions = {};
  /** The index of the picture that is shown next. */
  currentFrameIndex = 0;
  #finish: (() => void) | null = null;

  override onLoad(): void {
    this.currentFrameIndex = this.options.startFrameIndex ?? 0;
    if (this.playOnLoad) void this.run();
  }

  isPlayingNow(): boolean {
    return this.#finish !== null;
  }

  /**
   * Stops the current series and starts another one. Without options, continues after the picture at which `stop` was
   * called. Resolves when the series has ended or is stopped.
   */
  run(options?: FrameOptions): Promise<void> {
    this.stop();
    if (options) {
      this.options = options;
      this.currentFrameIndex = options.startFrameIndex ?? 0;
    }
    const { fps = 24, timeScale = 1, delay = 0 } = this.options;
    const interval = 1 / fps / timeScale;
    this.schedule(this.#next, interval, { delay: delay || interval });
    return new Promise((resolve) => (this.#finish = resolve));
  }

  stop(reset = false): void {
    this.unschedule(this.#next);
    this.#finish?.();
    this.#finish = null;
    if (!reset) return;
    this.currentFrameIndex = this.options.startFrameIndex ?? 0;
    this.#show(this.currentFrameIndex);
  }

  protected override onRelease(): void {
    this.stop();
  }

  readonly #next = (): void => {
    const { atlas = [], loop, stopOnLastFrame, startFrameIndex = 0 } = this.options;
    if (this.currentFrameIndex >= atlas.length) {
      this.currentFrameIndex = startFrameIndex;
      if (!loop || atlas.length === 0) return this.stop(!stopOnLastFrame);
    }
    this.#show(this.currentFrameIndex++);
  };

  #show(index: number): void {
    const frame = this.options.atlas?.[index];
    if (frame) this.node.getComponent(Sprite)!.frame = frame;
  }
}
