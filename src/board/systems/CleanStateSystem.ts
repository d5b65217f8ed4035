import { PipelineProcessSystem } from './System';

/** The last system of a pipeline. Clears the world states at the end of each pass. */
export class CleanStateSystem extends PipelineProcessSystem {
  override process(): boolean {
    this.world.resetState();
    return false;
  }

  override postProcess(): void {
    this.world.resetState();
  }
}
