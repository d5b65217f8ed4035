import type { Entity } from '../../entities/Entity';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface PopUpMessageText {
  /** Its translation key. */
  readonly message: string;
  /** The kind of view that shows it. */
  readonly type: string;
}

export interface PopUpMessage extends PopUpMessageText {
  /** What it floats over, if anything. */
  readonly data: { readonly entity: Entity } | null;
}

export interface PopUpMessageProducer {
  /** The message that the events of this pass call for. */
  produce(world: World): PopUpMessage | null;
}

/** Tells the player why nothing happened. */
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
