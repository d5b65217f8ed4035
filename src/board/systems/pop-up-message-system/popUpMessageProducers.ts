import type { Entity } from '../../entities/Entity';
import type { PushedStateName, StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { TapSystem } from '../../input/TapSystem';
import { EmitSystem } from '../emit-system/EmitSystem';
import { EntityPoolSystem } from '../entity-pool-system/EntityPoolSystem';
import type { PopUpMessage, PopUpMessageProducer, PopUpMessageText } from './PopUpMessageSystem';

/** Shows a message when the board has no empty cell for an entity from the storage. */
export class PopEntityPopUpMessageProducer implements PopUpMessageProducer {
  readonly #text: PopUpMessageText;

  constructor(text: PopUpMessageText) {
    this.#text = text;
  }

  produce(world: World): PopUpMessage | null {
    const popped = world.getState(EntityPoolSystem.STATE_POP_ENTITY)?.data;
    return popped && !popped.cell ? { ...this.#text, data: null } : null;
  }
}

/** Shows a message when the given state is present. */
export class StatePopUpMessageProducer implements PopUpMessageProducer {
  readonly #state: StateName;
  readonly #text: PopUpMessageText;

  constructor({ state, ...text }: PopUpMessageText & { state: StateName }) {
    this.#state = state;
    this.#text = text;
  }

  produce(world: World): PopUpMessage | null {
    return world.hasState([this.#state]) ? { ...this.#text, data: null } : null;
  }
}

/** Shows a message when a generator has no empty cell. Ignores automatic generators, which try all the time. */
export class ValidateErrorPopUpMessageProducer implements PopUpMessageProducer {
  readonly #text: PopUpMessageText;

  constructor(text: PopUpMessageText) {
    this.#text = text;
  }

  produce(world: World): PopUpMessage | null {
    for (const { code, emitterEntity: entity } of world.pushed(EmitSystem.STATE_VALIDATE_ERROR))
      if (code === EmitSystem.VALIDATE_ERROR_NO_TARGET_CELL && entity && !entity.getComponent('emitAuto'))
        return { ...this.#text, data: { entity } };
    return null;
  }
}

export interface LockMessage extends PopUpMessageText {
  lockType: string;
  /** No message when one of these states contains the tapped entity: the tap had an effect then. */
  ignoreStates: readonly PushedStateName<{ entity: Entity }>[];
}

/** Shows a message when the tapped item is locked. */
export class TapLockPopUpMessageProducer implements PopUpMessageProducer {
  readonly #messages: readonly LockMessage[];

  constructor({ messages }: { messages: readonly LockMessage[] }) {
    this.#messages = messages;
  }

  produce(world: World): PopUpMessage | null {
    const tapped = world.getState(TapSystem.STATE_TAP)?.data.entity;
    const lock = tapped?.getComponent('lock');
    const found = lock && this.#messages.find(({ lockType }) => lockType === lock.type);
    if (!tapped || !found) return null;

    const { message, type, ignoreStates } = found;
    if (ignoreStates.some((state) => world.pushed(state).some(({ entity }) => entity === tapped)))
      return null;
    return { message, type, data: { entity: tapped } };
  }
}
