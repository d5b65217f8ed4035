import type { Entity } from '../../entities/Entity';
import type { Spot } from '../../entities/Spot';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { getUpdatedEmit } from '../probability-system/setEmitProbabilities';
import { PipelineProcessSystem } from '../System';
import type { ActivationEntityPolicy } from './ActivationEntityPolicy';

export interface ActivationEntitySystemOptions {
  world: World;
  /** Without a policy, every entity can be activated. */
  policy?: ActivationEntityPolicy;
}

/**
 * Activates an entity at the player's request, such as a chest that is to be opened. Other systems then lock it or
 * remove it.
 */
export class ActivationEntitySystem extends PipelineProcessSystem {
  static readonly STATE_DO_ACTIVATION = setState<Spot>(Symbol('ActivationEntitySystem.STATE_DO_ACTIVATION'));
  static readonly STATE_ACTIVATION = setState<Spot>(Symbol('ActivationEntitySystem.STATE_ACTIVATION'));
  static readonly STATE_ALREADY_ACTIVATED = setState<Spot>(
    Symbol('ActivationEntitySystem.STATE_ALREADY_ACTIVATED'),
  );
  /** The policy forbids it, or the player has not chosen yet what the entity will contain. */
  static readonly STATE_INVALID_ACTIVATION = setState<Spot>(
    Symbol('ActivationEntitySystem.STATE_INVALID_ACTIVATION'),
  );

  readonly #policy: ActivationEntityPolicy | undefined;

  constructor({ world, policy }: ActivationEntitySystemOptions) {
    super({ world });
    this.#policy = policy;
  }

  override process(): boolean {
    const request = this.world.getState(ActivationEntitySystem.STATE_DO_ACTIVATION)?.data;
    if (request) this.#activate(request);
    this.#policy?.updateActivationState();
    return false;
  }

  #activate(spot: Spot): void {
    const activation = spot.entity.getEnabledComponent('activation');
    if (!activation) return;
    if (activation.isActivated) {
      this.world.setState(ActivationEntitySystem.STATE_ALREADY_ACTIVATED, spot);
    } else if (!lacksChoice(spot.entity) && (this.#policy?.canActivateEntity(spot.entity) ?? true)) {
      activation.isActivated = true;
      this.world.setState(ActivationEntitySystem.STATE_ACTIVATION, spot);
    } else {
      this.world.setState(ActivationEntitySystem.STATE_INVALID_ACTIVATION, spot);
    }
  }
}

/** Without a choice the entity would be removed and emit nothing. */
const lacksChoice = (entity: Entity): boolean =>
  entity.hasEnabledComponent('selectableEntityProbability') &&
  !getUpdatedEmit(entity, 'selectableEntityProbability')?.hasEntities;
