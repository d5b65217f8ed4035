import { LoadTask } from '#framework/loading/LoadTask';
import type { TiledWorld } from './TiledWorld';

/**
 * Units of the bar, about a third of what is loaded with the map. They count from the start: how many zones there are is
 * known late, and the bar never goes back.
 */
const UNITS = 100;

/** Loads what the map will show first, so that the house opens at once. */
export class TiledWorldLoadTask extends LoadTask<void> {
  constructor(private readonly world: Pick<TiledWorld, 'load'>) {
    super();
  }

  override get description(): string {
    return '[map]';
  }

  override load(): Promise<void> {
    const report = (completed: number, total: number) =>
      this.processProgress((UNITS * completed) / total, UNITS);
    this.processProgress(0, UNITS);
    return this.processLoading(this.world.load(report), () => undefined);
  }
}
