import type { IGetter } from '#core/getters/IGetter';

/** The sum that all tasks of an event ask for. */
export class OverallMiniTasksTotalGetter implements IGetter<number> {
  constructor(private readonly state: IGetter<{ getTasks(): readonly { readonly total: number }[] }>) {}

  get(): number {
    return this.state
      .get()
      .getTasks()
      .reduce((sum, { total }) => sum + total, 0);
  }
}
