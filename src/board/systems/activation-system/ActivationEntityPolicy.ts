import type { Entity } from '../../entities/Entity';
import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';

/** Decides which entities can be activated. */
export interface ActivationEntityPolicy {
  canActivateEntity(entity: Entity): boolean;
  /** Called in every pass. */
  updateActivationState(): void;
}

export interface UniqueActivationEntityPolicyOptions {
  world: World;
  /** States after which the restrictions are updated. */
  states?: readonly StateName[];
}

/**
 * Allows one activated entity at a time among those with the "uniqueActivation" component: while one chest is
 * opening, the others stay closed.
 */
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
