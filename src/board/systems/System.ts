import { EventObject } from '#core/events/EventObject';
import type { World } from '../entities/World';

/** All behaviour of a board is in its systems. They do not call each other, but communicate through world states. */
export abstract class System extends EventObject {}

/** A system that a pipeline runs. */
export abstract class PipelineProcessSystem extends System {
  protected readonly world: World;

  constructor({ world }: { world: World }) {
    super();
    this.world = world;
  }

  /** Called once per run, before the passes. */
  preProcess(): void {}

  /** Called once per pass. Returns whether the system has changed the board; there will be another pass then. */
  process(): boolean {
    return false;
  }

  /** Called once per run, after the passes. */
  postProcess(_changed: boolean): void {}
}
