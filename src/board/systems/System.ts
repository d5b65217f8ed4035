import { EventObject } from '#core/events/EventObject';
import type { World } from '../entities/World';

/** All behaviour of a board lives in systems. They never call each other: they talk through world states. */
export abstract class System extends EventObject {}

/** A system that a pipeline runs. */
export abstract class PipelineProcessSystem extends System {
  protected readonly world: World;

  constructor({ world }: { world: World }) {
    super();
    this.world = world;
  }

  /** Once per run, before the passes. */
  preProcess(): void {}

  /** Once per pass; true when the system acted on the board, which asks for another pass. */
  process(): boolean {
    return false;
  }

  /** Once per run, after the passes. */
  postProcess(_changed: boolean): void {}
}
