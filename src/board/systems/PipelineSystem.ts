import { setState } from '../entities/State';
import type { World } from '../entities/World';
import { PipelineProcessSystem } from './System';

export interface PipelineSystemOptions {
  /** In the order of their calls; a system that stands here twice is called at both places. */
  pipeline: readonly PipelineProcessSystem[];
  world: World;
}

/** No game needs more; a board that never comes to rest would hang the player's phone. */
const MAX_PASSES = 1000;

/** Runs the systems of a board, pass after pass, until none of them has anything left to do. */
export class PipelineSystem extends PipelineProcessSystem {
  static readonly STATE = setState<{ loopIndex: number }>('pipelineState');

  pipeline: readonly PipelineProcessSystem[];

  constructor({ pipeline, world }: PipelineSystemOptions) {
    super({ world });
    this.pipeline = pipeline;
  }

  /** One whole run; true when anything changed. */
  override process(): boolean {
    try {
      return this.#run();
    } catch (error) {
      // Requests left standing would be answered a second time by the next run.
      this.world.resetState();
      throw error;
    }
  }

  #run(): boolean {
    for (const system of this.pipeline) system.preProcess();
    let passes = 0;
    while (this.#pass(passes)) {
      passes++;
      if (passes < MAX_PASSES) continue;
      console.error(`The board did not come to rest, passes: ${passes}`);
      break;
    }
    const changed = passes > 0;
    for (const system of this.pipeline) system.postProcess(changed);
    return changed;
  }

  #pass(loopIndex: number): boolean {
    this.world.setState(PipelineSystem.STATE, { loopIndex });
    let changed = false;
    for (const system of this.pipeline) if (system.process()) changed = true;
    return changed;
  }
}
