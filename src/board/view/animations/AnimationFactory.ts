import type { Animation } from '../../animations/Animation';
import { GroupAnimation } from '../../animations/CompositeAnimation';
import type { Entity } from '../../entities/Entity';
import { nodeOf } from '../nodeOf';
import { AnimationControllerComponent, type AnimationItem } from './AnimationControllerComponent';

/** Makes the animations that the view of an entity has under a name, such as "idle" or "explode". */
export class AnimationFactory {
  readonly #entity: Entity;

  constructor(entity: Entity) {
    this.#entity = entity;
  }

  /** The entity's resolver says under which key the view keeps them. */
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
