import type { Animation } from '../../animations/Animation';
import { GroupAnimation } from '../../animations/CompositeAnimation';
import type { Entity } from '../../entities/Entity';
import { nodeOf } from '../nodeOf';
import { AnimationControllerComponent, type AnimationItem } from './AnimationControllerComponent';

/** Creates the animations of an entity's view by name, such as "idle" or "explode". */
export class AnimationFactory {
  readonly #entity: Entity;

  constructor(entity: Entity) {
    this.#entity = entity;
  }

  /** The resolver of the entity translates the name into the key that its view uses. */
  getAnimationItems(name: string): readonly AnimationItem[] {
    const key = this.#entity.getComponent('animation')?.resolver?.getAnimationKey(name, this.#entity);
    const controller = nodeOf(this.#entity)?.getComponent(AnimationControllerComponent);
    return key !== undefined && controller ? controller.getAnimationItems(key) : [];
  }

  hasAnimation(name: string): boolean {
    return this.getAnimationItems(name).length > 0;
  }

  createAnimation(name: string, options = { loop: false }): Animation | null {
    const items = this.getAnimationItems(name);
    return items.length > 0 ? new GroupAnimation(items.map((item) => item.create(options))) : null;
  }
}
