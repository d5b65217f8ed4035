import { LoadTask } from '#framework/loading/LoadTask';
import type { TiledWorld } from './TiledWorld';

/** Loads all that the map will show, so that the house opens at once. */
export class TiledWorldLoadTask extends LoadTask<void> {
  constructor(private readonly world: Pick<TiledWorld, 'load'>) {
    super();
  }

  override get description(): string {
    return '[map]';
  }

  override load(): Promise<void> {
    const report = (completed: number, total: number) => this.processProgress(completed, total);
    return this.processLoading(this.world.load(report), () => undefined);
  }
}
