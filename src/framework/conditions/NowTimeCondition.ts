import type { IGetter } from '#core/getters/IGetter';
import { now } from '#core/time/now';
import type { ICondition } from './ICondition';

/** Whether a time in milliseconds has come, or is just about to. */
export class NowTimeCondition implements ICondition {
  constructor(
    private readonly time: IGetter<number | null>,
    private readonly tolerance = 500,
  ) {}

  check(): boolean {
    const time = this.time.get();
    return time !== null && time - now() <= this.tolerance;
  }
}
