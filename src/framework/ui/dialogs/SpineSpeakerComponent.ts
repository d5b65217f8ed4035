import { Skeleton } from '#engine/skeleton/Skeleton';
import { SpeakerComponent } from './SpeakerComponent';

export interface SpeakerAnimation {
  /** The emotion. */
  readonly key: string;
  /** Whether it is shown for emotions that have no entry. */
  readonly isDefault?: boolean;
  readonly animations: readonly {
    readonly name: string;
    readonly loop?: boolean;
    readonly track?: number;
  }[];
}

/** Shows emotions as animations of a figure. A new one begins at the end of a cycle, so that no motion is cut. */
export class SpineSpeakerComponent extends SpeakerComponent {
  static override readonly requires = [Skeleton];

  animations: readonly SpeakerAnimation[] = [];
  #current: SpeakerAnimation | null = null;
  #isFreezing = false;

  override onLoad(): void {
    this.resetAnimations();
    this.#skeleton.on('complete', this.#onComplete, this);
    // The emotion may have been set while the figure was inactive.
    if (this.#current) this.#play(this.#current);
  }

  override async setEmotion(key: string): Promise<void> {
    const { animations } = this;
    const next = animations.find((entry) => entry.key === key) ?? animations.find((entry) => entry.isDefault);
    // A frozen figure stays as it is. One that was frozen before its first emotion has yet to show it.
    if (!next || (this.#current && this.#skeleton.timeScale === 0)) return;
    const kept = new Set(next.animations.map(({ track = 0 }) => track));
    const left = (this.#current?.animations ?? []).filter(({ track = 0 }) => !kept.has(track));
    for (const { track = 0 } of left) this.#skeleton.clearTrack(track);
    if (left.length > 0) this.#skeleton.setToSetupPose();
    this.#current = next;
    this.#play(next);
  }

  resetAnimations(): void {
    this.#skeleton.clearTracks();
    this.#skeleton.setToSetupPose();
  }

  /** Stops the figure at the next end of a cycle. */
  freeze(): void {
    this.#isFreezing = true;
  }

  /** Stops the figure at once, in the first pose of what it plays. */
  breakLoop(): void {
    const skeleton = this.#skeleton;
    if (skeleton.timeScale === 0) return;
    for (const entry of skeleton.playing) Object.assign(entry, { loop: false, trackTime: 0 });
    skeleton.timeScale = 0;
  }

  get #skeleton(): Skeleton {
    return this.node.need(Skeleton);
  }

  #play({ animations }: SpeakerAnimation): void {
    for (const { name, loop = false, track = 0 } of animations)
      this.#skeleton.addAnimation(track, name, loop);
  }

  #onComplete(): void {
    if (!this.#isFreezing) return;
    this.#isFreezing = false;
    this.breakLoop();
  }
}
