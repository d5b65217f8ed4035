import type { Selection } from '../../components/SelectionStateComponent';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface SelectionProducer {
  /** Returns the new selection, an empty record to select nothing, or null to leave it to the next producer. */
  produce(world: World): Selection | null;
}

export interface SelectionSystemOptions {
  world: World;
  /** Called in this order until one returns a selection. */
  producers: readonly SelectionProducer[];
}

/** Updates the selection, which is at most one item. */
export class SelectionSystem extends PipelineProcessSystem {
  static readonly STATE_SELECTION = setState<Selection>(Symbol('SelectionSystem.STATE_SELECTION'));

  readonly #producers: readonly SelectionProducer[];

  constructor({ world, producers }: SelectionSystemOptions) {
    super({ world });
    this.#producers = producers;
  }

  override process(): boolean {
    for (const producer of this.#producers) {
      const selection = producer.produce(this.world);
      if (!selection) continue;
      this.world.setState(SelectionSystem.STATE_SELECTION, selection);
      const kept = this.world.getComponent('selectionState');
      if (kept) kept.currentState = selection;
      break;
    }
    return false;
  }
}
