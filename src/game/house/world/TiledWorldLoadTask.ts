import { LoadTask } from '#framework/loading/LoadTask';
import type { TiledWorld } from './TiledWorld';

/**
 * The share of the map in the loading bar, about a third. It is fixed, because the number of zones is known only later,
 * and the bar must never move back.
 */
const UNITS = 100;

/** Loads the part of the map that is visible first, so that the house opens quickly. */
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
