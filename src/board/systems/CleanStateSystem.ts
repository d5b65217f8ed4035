import { PipelineProcessSystem } from './System';

/** Stands last in a pipeline: what systems told each other in a pass is over with it. */
export class CleanStateSystem extends PipelineProcessSystem {
  override process(): boolean {
    this.world.resetState();
    return false;
  }

  override postProcess(): void {
    this.world.resetState();
  }
}
