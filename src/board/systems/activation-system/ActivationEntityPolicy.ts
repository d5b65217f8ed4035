import type { Entity } from '../../entities/Entity';
import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';

/** Says what may be activated. */
export interface ActivationEntityPolicy {
  canActivateEntity(entity: Entity): boolean;
  /** Called in every pass. */
  updateActivationState(): void;
}

export interface UniqueActivationEntityPolicyOptions {
  world: World;
  /** After any of these, another entity may be the active one, or none. */
  states?: readonly StateName[];
}

/** One at a time, of those that are marked so: while a chest counts down, the others stay shut. */
export class UniqueActivationEntityPolicy implements ActivationEntityPolicy {
  readonly #world: World;
  readonly #states: readonly StateName[];

  constructor({ world, states = [] }: UniqueActivationEntityPolicyOptions) {
    this.#world = world;
    this.#states = states;
  }

  canActivateEntity(entity: Entity): boolean {
    return !entity.getEnabledComponent('uniqueActivation')?.isRestricted;
  }

  updateActivationState(): void {
    if (!this.#world.hasState(this.#states)) return;
    const isActive = (entity: Entity) => entity.getEnabledComponent('activation')?.isActivated === true;
    const isRestricted = this.#world.placed('activation').some(({ entity }) => isActive(entity));
    for (const { entity, component } of this.#world.placed('uniqueActivation'))
      if (component.enable && !isActive(entity)) component.isRestricted = isRestricted;
  }
}
