import { inBackground } from '#framework/inBackground';
import { component, EcsComponent } from './ecs/EcsComponent';

export interface EntityAnimation {
  start(): void;
  stop(): void;
  /** Shows the end of the animation at once. */
  skip(): void;
  /** Resolves at the end of the animation. */
  wait(): Promise<void>;
}

/**
 * Plays an animation of an entity, and is removed at its end.
 * @waiting for a scene for the adventure world, a second map that runs by itself
 */
export class AnimationComponent extends EcsComponent {
  static {
    component(this);
  }

  #animation: EntityAnimation | null = null;
  #isOver = false;

  override get isRemove(): boolean {
    return this.#isOver;
  }

  override init(animation: EntityAnimation): void {
    this.#animation?.stop();
    this.#animation = animation;
    this.#isOver = false;
    inBackground(this.#follow(animation));
    animation.start();
  }

  start(): this {
    this.#animation?.start();
    return this;
  }

  stop(): this {
    this.#animation?.stop();
    this.#isOver = true;
    return this;
  }

  skip(): this {
    this.#animation?.skip();
    return this;
  }

  async wait(): Promise<void> {
    await this.#animation?.wait();
  }

  release(): void {
    this.#animation = null;
    this.#isOver = false;
  }

  /** Ignores the end of an animation that another one has replaced. */
  async #follow(animation: EntityAnimation): Promise<void> {
    await animation.wait();
    if (this.#animation === animation) this.#isOver = true;
  }
}
