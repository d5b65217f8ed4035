import type { World } from '../entities/World';
import { PipelineProcessSystem } from './System';

/** Stands last in a pipeline: what systems told each other in a pass is over with it. */
export class CleanStateSystem extends PipelineProcessSystem {
  static readonly KEY = 'cleanState';

  readonly #world: World;

  constructor({ world }: { world: World }) {
    super();
    this.#world = world;
  }

  override process(): boolean {
    this.#world.resetState();
    return false;
  }

  override postProcess(): void {
    this.#world.resetState();
  }
}
