import type { AnimationKeyResolver } from '../components/AnimationComponent';
import type { Entity } from '../entities/Entity';

export interface AnimationResolverOptions {
  /**
   * The form of the keys. `$key` stands for the name of the animation, and `$` with the name of a getter for the result
   * of that getter.
   */
  defaultTemplate?: string;
  /** Templates by the name of the animation, in place of `defaultTemplate`. */
  templates?: Readonly<Record<string, string>>;
  getters?: Readonly<Record<string, (entity: Entity, name: string) => string>>;
}

/**
 * Makes the key under which a view finds an animation, from the name of the animation and properties of the entity.
 */
export class AnimationResolver implements AnimationKeyResolver {
  static readonly TYPE_STATIC = 'static';
  static readonly TYPE_IDLE = 'idle';
  static readonly TYPE_EXPLODE = 'explode';
  static readonly TYPE_RECOVERY = 'recovery';
  static readonly TYPE_FINAL = 'final';
  static readonly TYPE_BOUNCE = 'bounce';
  static readonly TYPE_SELECT = 'select';
  static readonly TYPE_WALK = 'walk';
  static readonly TYPE_EMITTING = 'emitting';
  static readonly TYPE_EMIT = 'emit';
  static readonly TYPE_EMIT_FLY = 'emitFly';
  static readonly TYPE_EMIT_LAND = 'emitLand';

  readonly #options: Required<AnimationResolverOptions>;

  constructor({ defaultTemplate = '$key', templates = {}, getters = {} }: AnimationResolverOptions = {}) {
    this.#options = { defaultTemplate, templates, getters };
  }

  getAnimationKey(name: string, entity: Entity): string {
    const { defaultTemplate, templates, getters } = this.#options;
    const template = templates[name] ?? defaultTemplate;
    return Object.entries(getters).reduce(
      (key, [getter, get]) => key.replaceAll(`$${getter}`, () => get(entity, name)),
      template.replace('$key', () => name),
    );
  }
}
