import { deepEqual } from '#core/data/deepEqual';
import { atTimeOfDay } from '#core/time/atTimeOfDay';
import { now } from '#core/time/now';
import type { TimeDuration } from '#core/time/TimeDuration';
import { toDate } from '#core/time/toDate';
import { inBackground } from '../inBackground';
import type { UserItem } from '../user-items/UserItem';
import { RewardMetaModule, type RewardMetaModuleOptions } from './RewardMetaModule';

export interface IntervalRewardMetaModuleOptions<Item> extends RewardMetaModuleOptions<Item> {
  /** The time from one reward to the next. */
  readonly delayTimeout: TimeDuration;
  /** After this time without a claim, the rewards begin with the first one again. */
  readonly resetTimeout: TimeDuration;
  /** How many rewards there are. */
  readonly cycleCount: number;
  /**
   * The time of day with which each claim is stored, such as "06:00:00". The next reward then comes at the same time
   * for everybody.
   */
  readonly resetTimeTo?: string;
}

interface SavedClaim {
  readonly dateOfClaim: string;
  readonly nextRewardIndex: number;
  readonly seed: string;
}

/** Gives rewards one after another, each after a certain time. */
export class IntervalRewardMetaModule<Item = UserItem> extends RewardMetaModule<Item> {
  readonly #options: IntervalRewardMetaModuleOptions<Item>;
  #dateOfClaim = new Date(now());
  #nextRewardIndex = 0;

  constructor(options: IntervalRewardMetaModuleOptions<Item>) {
    super(options);
    this.#options = options;
  }

  get cycleCount(): number {
    return this.#options.cycleCount;
  }

  override async init(saved: Partial<SavedClaim> = {}): Promise<SavedClaim> {
    this.#dateOfClaim = this.#correct(toDate(saved.dateOfClaim) ?? this.#atResetTime(new Date(now())));
    const isOver = this.#dateOfClaim.getTime() + this.#options.resetTimeout.getMilliseconds() < now();
    const { nextRewardIndex: index = 0 } = saved;
    this.#nextRewardIndex =
      isOver || !(Number.isInteger(index) && index >= 0 && index < this.cycleCount) ? 0 : index;
    this.restoreSeed(saved.seed);
    const taken = this.serialize();
    // Saves a corrected state, so that it is not wrong again at the next start.
    if (!deepEqual(taken, saved)) this.emitChange();
    return taken;
  }

  override getRewardIndex(): number {
    return this.#nextRewardIndex;
  }

  override isDue(): boolean {
    const date = this.#correct(this.#dateOfClaim);
    if (date !== this.#dateOfClaim) {
      this.#dateOfClaim = date;
      this.emitChange();
    }
    return this.#dateOfClaim.getTime() + this.#options.delayTimeout.getMilliseconds() < now();
  }

  override resetReward(): void {
    this.#dateOfClaim = this.#atResetTime(new Date(now()));
    this.#nextRewardIndex = (this.#nextRewardIndex + 1) % this.cycleCount;
    if (this.#nextRewardIndex === 0) this.renewSeed();
    inBackground(this.#save());
  }

  /** Resolves, like `reset`, when the module's own service has saved the date. */
  async replaceDateOfRewardClaim(date: Date): Promise<void> {
    this.#dateOfClaim = date;
    await this.#save();
  }

  override async reset(index = 0, date = new Date(now())): Promise<void> {
    this.#dateOfClaim = this.#atResetTime(date);
    this.#nextRewardIndex = index;
    await super.reset();
    await this.#save();
  }

  /** The date in local time, as players' devices have it. */
  override serialize(): SavedClaim {
    return {
      dateOfClaim: this.#dateOfClaim.toString(),
      nextRewardIndex: this.#nextRewardIndex,
      seed: this.seed,
    };
  }

  async #save(): Promise<void> {
    this.emitChange();
    await this.getService()?.save(this.serialize());
  }

  /**
   * A claim in the future comes from a wrong clock. It counts as of today, since the next reward would be too
   * far away.
   */
  #correct(date: Date): Date {
    const today = this.#atResetTime(new Date(now()));
    return date.getTime() > Math.max(today.getTime(), now()) ? today : date;
  }

  /** The result may be in the future: a claim shortly after midnight counts as one of the new day. */
  #atResetTime(date: Date): Date {
    const { resetTimeTo } = this.#options;
    return resetTimeTo ? atTimeOfDay(date, resetTimeTo) : date;
  }
}
