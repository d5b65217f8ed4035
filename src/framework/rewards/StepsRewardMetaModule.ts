import type { UserItem } from '../user-items/UserItem';
import { RewardMetaModule, type RewardMetaModuleOptions } from './RewardMetaModule';

export interface StepsRewardMetaModuleOptions<Item> extends RewardMetaModuleOptions<Item> {
  /** The steps at which there is a reward, in ascending order. */
  readonly rewardSteps: readonly number[];
}

interface SavedSteps {
  readonly stepsAmount: number;
  /** Steps whose rewards the player has got. */
  readonly rewardedSteps: readonly number[];
  readonly seed: string;
}

/** With only one of the two values, the player could be past the next reward, and would never get another one. */
const isReadable = ({ stepsAmount = 0, rewardedSteps = [] }: Partial<SavedSteps>): boolean =>
  Number.isInteger(stepsAmount) && Array.isArray(rewardedSteps);

/** Counts steps, with a reward at some of them. A reward that is not claimed at its step does not come again. */
export class StepsRewardMetaModule<Item = UserItem> extends RewardMetaModule<Item> {
  readonly #options: StepsRewardMetaModuleOptions<Item>;
  #stepsAmount = 0;
  #rewardedSteps: readonly number[] = [];

  constructor(options: StepsRewardMetaModuleOptions<Item>) {
    super(options);
    this.#options = options;
  }

  override async init(saved: Partial<SavedSteps> = {}): Promise<SavedSteps> {
    const { stepsAmount = 0, rewardedSteps = [] } = isReadable(saved) ? saved : {};
    this.#stepsAmount = stepsAmount;
    this.#rewardedSteps = rewardedSteps.length < this.getRewardSteps().length ? rewardedSteps : [];
    this.restoreSeed(saved.seed);
    return this.serialize();
  }

  getStepsAmount(): number {
    return this.#stepsAmount;
  }

  getRewardSteps(): readonly number[] {
    return this.#options.rewardSteps;
  }

  incrementStepsAmount(): void {
    this.#stepsAmount++;
    this.emitChange();
  }

  override getRewardIndex(): number {
    return this.#rewardedSteps.length;
  }

  override isDue(): boolean {
    return this.#stepsAmount === this.getRewardSteps()[this.getRewardIndex()];
  }

  override resetReward(): void {
    const steps = this.getRewardSteps();
    this.#rewardedSteps = steps.slice(0, this.getRewardIndex() + 1);
    if (this.#rewardedSteps.length === steps.length) {
      this.#stepsAmount = 0;
      this.#rewardedSteps = [];
      this.renewSeed();
    }
    this.emitChange();
  }

  override serialize(): SavedSteps {
    return { stepsAmount: this.#stepsAmount, rewardedSteps: this.#rewardedSteps, seed: this.seed };
  }
}
