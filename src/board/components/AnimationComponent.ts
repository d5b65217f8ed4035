import { Component } from '../entities/Component';
import type { Entity } from '../entities/Entity';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    animation: AnimationComponent;
  }
}

/** What the entity's queue needs to know of an animation. */
export interface QueuedAnimation {
  /** Resolves when the next one may start. */
  readonly wait: Promise<unknown>;
  /** Resolves when it is entirely over. */
  readonly settled: Promise<unknown>;
}

/** Finds the key of a view's animation by the animation's name. */
export interface AnimationKeyResolver {
  getAnimationKey(name: string, entity: Entity): string;
}

/** Keeps the animations of one entity in order. */
export class AnimationComponent extends Component {
  static readonly KEY = 'animation';

  readonly resolver: AnimationKeyResolver | null;
  readonly #running = new Set<QueuedAnimation>();
  readonly #unsettled = new Set<QueuedAnimation>();

  constructor({ resolver = null }: { resolver?: AnimationKeyResolver | null } = {}) {
    super();
    this.resolver = resolver;
  }

  /** In the order they were added. */
  get animations(): readonly QueuedAnimation[] {
    return [...this.#running];
  }

  /** Resolves when all animations added so far are over, however they ended. */
  get settled(): Promise<unknown> {
    return Promise.allSettled([...this.#unsettled].map((animation) => animation.settled));
  }

  addAnimation(animation: QueuedAnimation): void {
    this.#running.add(animation);
    this.#unsettled.add(animation);
  }

  removeAnimation(animation: QueuedAnimation): void {
    this.#running.delete(animation);
  }

  removeSettledAnimation(animation: QueuedAnimation): void {
    this.#unsettled.delete(animation);
  }
}
