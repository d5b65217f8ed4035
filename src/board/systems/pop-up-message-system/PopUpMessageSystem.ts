import type { Entity } from '../../entities/Entity';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface PopUpMessageText {
  /** A translation key. */
  readonly message: string;
  /** The kind of view that shows it. */
  readonly type: string;
}

export interface PopUpMessage extends PopUpMessageText {
  /** The entity over which the message is shown, if any. */
  readonly data: { readonly entity: Entity } | null;
}

export interface PopUpMessageProducer {
  /** Returns the message that follows from the states of this pass, if any. */
  produce(world: World): PopUpMessage | null;
}

/** Shows messages that explain why an action of the player had no effect. */
export class PopUpMessageSystem extends PipelineProcessSystem {
  static readonly STATE_SHOW_MESSAGE = pushedState<PopUpMessage>(
    Symbol('PopUpMessageSystem.STATE_SHOW_MESSAGE'),
  );

  readonly #producers: readonly PopUpMessageProducer[];

  constructor({ world, producers = [] }: { world: World; producers?: readonly PopUpMessageProducer[] }) {
    super({ world });
    this.#producers = producers;
  }

  override process(): boolean {
    for (const producer of this.#producers) {
      const message = producer.produce(this.world);
      if (message) this.world.pushState(PopUpMessageSystem.STATE_SHOW_MESSAGE, message);
    }
    return false;
  }
}
