import type { IGetter } from '#core/getters/IGetter';
import { MiniTask } from '#framework/mini-tasks/MiniTask';
import { MiniTaskCollection } from '#framework/mini-tasks/MiniTaskCollection';
import type { MiniTaskSet } from '#framework/mini-tasks/MiniTaskSet';

/** One set of the document "event-money-dash-sets". */
export interface RawMiniTaskSet {
  readonly key: string;
  /** The number of coins for each task. */
  readonly tasks: readonly number[];
  /** The lowest level of the players who get this set. */
  readonly userLevel: number;
}

export interface MoneyDashMiniTaskConfigGetterOptions {
  readonly rawConfigGetter: IGetter<readonly RawMiniTaskSet[]>;
  readonly userLevelGetter: IGetter<number>;
}

/** Returns the tasks of the coin event, created anew at each call. */
export class MoneyDashMiniTaskConfigGetter implements IGetter<{ key: string; set: MiniTaskSet }[]> {
  constructor(private readonly options: MoneyDashMiniTaskConfigGetterOptions) {}

  get(): { key: string; set: MiniTaskSet }[] {
    const { rawConfigGetter, userLevelGetter } = this.options;
    return rawConfigGetter.get().map(({ key, tasks, userLevel }) => ({
      key,
      set: {
        collection: new MiniTaskCollection({
          tasks: tasks.map((total) => new MiniTask({ total, autoFinishing: true, events: ['CHARGE_COINS'] })),
        }),
        condition: { check: () => userLevelGetter.get() >= userLevel },
      },
    }));
  }
}
