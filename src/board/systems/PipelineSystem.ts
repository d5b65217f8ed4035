import { setState } from '../entities/State';
import type { World } from '../entities/World';
import { PipelineProcessSystem } from './System';

export interface PipelineSystemOptions {
  /** The systems in the order of their calls. One that is listed twice is called twice. */
  pipeline: readonly PipelineProcessSystem[];
  world: World;
}

/** Far more than any run needs. Without a limit, systems that always report a change would freeze the game. */
const MAX_PASSES = 1000;

/** Runs the systems of a board. A run consists of passes, which are repeated until no system reports a change. */
export class PipelineSystem extends PipelineProcessSystem {
  static readonly STATE = setState<{ loopIndex: number }>('pipelineState');

  pipeline: readonly PipelineProcessSystem[];

  constructor({ pipeline, world }: PipelineSystemOptions) {
    super({ world });
    this.pipeline = pipeline;
  }

  /** Makes one run. Returns whether any system reported a change. */
  override process(): boolean {
    try {
      return this.#run();
    } catch (error) {
      // Clear the requests of the failed run, or the next run would process them again.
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
