import type { IGetter } from '#core/getters/IGetter';
import { State, type StateOptions } from '../meta-game/states/State';
import type { MiniTask } from './MiniTask';
import type { MiniTaskSet } from './MiniTaskSet';

interface NamedSet {
  readonly key: string;
  readonly set: MiniTaskSet;
}

export interface MiniTaskStateOptions<Reward, Key extends string> extends StateOptions<Key> {
  /** The player gets the first set whose condition holds, and keeps it until a reset. */
  readonly setsGetter: IGetter<readonly NamedSet[]>;
  /** One for each task. */
  readonly rewardsGetter: IGetter<readonly Reward[]>;
  /** The next state when all tasks are completed and all rewards claimed. */
  readonly nextStateDone: Key;
  /** The next state when a task has been completed, in which its reward is given. */
  readonly nextStateTaskComplete?: Key;
}

interface SavedMiniTasks {
  readonly currentSet: string;
  /** Indices of tasks, in the order of claiming. */
  readonly claimedRewards: readonly number[];
  /** The value of each task. */
  readonly taskProgress: readonly number[];
}

/** With only one of the two lists, the player could get a reward twice, or never. */
const isReadable = ({ claimedRewards = [], taskProgress = [] }: Partial<SavedMiniTasks>): boolean =>
  Array.isArray(claimedRewards) && Array.isArray(taskProgress);

/** Counts what happens in the game towards tasks, each with a reward. */
export class MiniTaskState<Reward, const Key extends string = never> extends State<
  NoInfer<Key>,
  SavedMiniTasks
> {
  readonly #options: MiniTaskStateOptions<Reward, Key>;
  readonly #sets: readonly NamedSet[];
  #saved: Partial<SavedMiniTasks> = {};
  #current: NamedSet | null = null;
  /** Indices, in the order in which the tasks were completed. */
  readonly #completed = new Set<number>();
  readonly #claimed = new Set<number>();

  constructor(options: MiniTaskStateOptions<Reward, Key>) {
    super(options);
    this.#options = options;
    this.#sets = options.setsGetter.get();
  }

  override async init(saved: Partial<SavedMiniTasks> = {}): Promise<void> {
    this.#saved = isReadable(saved) ? saved : {};
    for (const index of this.#saved.claimedRewards ?? []) this.#claimed.add(index);
  }

  /** Counts an event of the game. */
  emitMetaTaskEvent(event: string, amount: number): void {
    this.#getSet()?.collection.onEvent(event, amount);
    this.#save();
    this.#moveOn();
  }

  /** Empty if no set is meant for the player. */
  getTasks(): readonly MiniTask[] {
    return this.#getSet()?.collection.getTasks() ?? [];
  }

  getRewards(): readonly Reward[] {
    return this.#options.rewardsGetter.get();
  }

  hasReward(): boolean {
    return this.#findUnclaimed() !== null;
  }

  /** The reward of the task that was completed first. */
  getUnclaimedReward(): Reward | null {
    const index = this.#findUnclaimed();
    return index === null ? null : (this.getRewards()[index] ?? null);
  }

  /** Marks the unclaimed reward as given. */
  confirmClaimReward(): void {
    const index = this.#findUnclaimed();
    if (index !== null) {
      this.#claimed.add(index);
      this.#save();
    }
    this.#moveOn();
  }

  /** How many rewards the player has got. */
  countClaimed(): number {
    return this.#claimed.size;
  }

  isAllTaskCompleted(): boolean {
    return this.getTasks().every((task) => task.isCompleted());
  }

  isAllRewardsClaimed(): boolean {
    return this.#claimed.size === this.getRewards().length;
  }

  override async onEnter(): Promise<void> {
    this.#moveOn();
  }

  override async onReset(): Promise<void> {
    this.#saved = {};
    this.#current = null;
    this.#completed.clear();
    this.#claimed.clear();
    for (const { set } of this.#sets) for (const task of set.collection.getTasks()) task.reset();
    await super.onReset();
  }

  /** One event can complete several tasks: the reward state comes again until all of them are rewarded. */
  #moveOn(): void {
    const { nextStateDone, nextStateTaskComplete } = this.#options;
    if (this.isAllTaskCompleted() && this.isAllRewardsClaimed()) this.context.changeState(nextStateDone);
    // Asked in any case, since `hasReward` notes the order in which tasks are completed.
    else if (this.hasReward() && nextStateTaskComplete !== undefined)
      this.context.changeState(nextStateTaskComplete);
  }

  #findUnclaimed(): number | null {
    this.getTasks().forEach((task, index) => task.isCompleted() && this.#completed.add(index));
    return [...this.#completed].find((index) => !this.#claimed.has(index)) ?? null;
  }

  #getSet(): MiniTaskSet | null {
    this.#current ??= this.#choose();
    return this.#current?.set ?? null;
  }

  /** The conditions can be asked only when all modules are loaded, thus not in `init`. */
  #choose(): NamedSet | null {
    const { currentSet, taskProgress = [] } = this.#saved;
    const chosen =
      this.#sets.find(({ key }) => key === currentSet) ??
      this.#sets.find(({ set }) => set.condition.check()) ??
      null;
    chosen?.set.collection.getTasks().forEach((task, index) => {
      task.value = taskProgress[index] ?? task.value;
    });
    return chosen;
  }

  #save(): void {
    this.context.setData({
      currentSet: this.#current?.key ?? '',
      claimedRewards: [...this.#claimed],
      taskProgress: this.getTasks().map((task) => task.value),
    });
  }
}
