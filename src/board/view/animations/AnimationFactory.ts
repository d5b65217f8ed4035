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
  getAnimationItem(name: string): AnimationItem | null {
    const key = this.#entity.getComponent('animation')?.resolver?.getAnimationKey(name, this.#entity);
    const items = nodeOf(this.#entity)?.getComponent(AnimationControllerComponent)?.items ?? {};
    return key !== undefined && Object.hasOwn(items, key) ? items[key]! : null;
  }

  hasAnimation(name: string): boolean {
    return this.getAnimationItem(name) !== null;
  }

  createAnimation(name: string, options = { loop: false }): Animation | null {
    const item = this.getAnimationItem(name);
    return item && new GroupAnimation([item.create(options)]);
  }
}
