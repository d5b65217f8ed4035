import { Component } from '../entities/Component';
import type { Entity } from '../entities/Entity';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    animation: AnimationComponent;
  }
}

/** The part of `Animation` that the queue of an entity uses. */
export interface QueuedAnimation {
  /** Resolves when the next animation may start. */
  readonly wait: Promise<unknown>;
  /** Resolves when this animation is completely over. */
  readonly settled: Promise<unknown>;
}

/** Finds the key under which a view has an animation. */
export interface AnimationKeyResolver {
  getAnimationKey(name: string, entity: Entity): string;
}

/** The queue of the entity's animations: each starts when the one before it allows. */
export class AnimationComponent extends Component {
  static readonly KEY = 'animation';

  readonly resolver: AnimationKeyResolver | null;
  readonly #running = new Set<QueuedAnimation>();
  readonly #unsettled = new Set<QueuedAnimation>();

  constructor({ resolver = null }: { resolver?: AnimationKeyResolver | null } = {}) {
    super();
    this.resolver = resolver;
  }

  /** The animations in the order in which they were added. */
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
