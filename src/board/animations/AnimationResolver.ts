import type { AnimationKeyResolver } from '../components/AnimationComponent';
import type { Entity } from '../entities/Entity';

export interface AnimationResolverOptions {
  /** May name the animation as `$key`, and each getter as `$` with its name. */
  defaultTemplate?: string;
  /** By animation name. */
  templates?: Readonly<Record<string, string>>;
  getters?: Readonly<Record<string, (entity: Entity, name: string) => string>>;
}

/** Makes the key of a view's animation from the animation's name and what the entity is like. */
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
