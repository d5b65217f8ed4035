import type { ItemAmount } from '../user-items/UserItemNames';
import type { RewardFilter } from './RewardFilter';
import { type RewardGroup, RewardPack, type RewardProps } from './RewardPack';

/** The items of each chosen group, by pack. */
export type Rewards<Item> = Readonly<Record<string, readonly (readonly Item[])[]>>;

export interface RewardEmitterOptions<Item, RawItem> {
  readonly itemFactory: { create(rawItem: RawItem): Item };
  /** Each filter gets the result of the one before it. */
  readonly groupFilters?: readonly RewardFilter[];
  readonly itemFilters?: readonly RewardFilter[];
}

/** Creates rewards from a table. The caller gives them to the player. */
export class RewardEmitter<Item, RawItem extends ItemAmount = ItemAmount> {
  readonly #packs: readonly (readonly [key: string, pack: RewardPack<RawItem>])[];
  readonly #options: RewardEmitterOptions<Item, RawItem>;

  constructor(
    packs: readonly RewardPack<RawItem>[] | Readonly<Record<string, RewardPack<RawItem>>>,
    options: RewardEmitterOptions<Item, RawItem>,
  ) {
    this.#packs = Object.entries(packs);
    this.#options = options;
    if (!this.#packs.some(([, pack]) => pack instanceof RewardPack))
      throw new Error(`RewardPack excepted, ${Array.isArray(packs) ? 'array' : typeof packs} given`);
  }

  /** The same seed gives the same rewards. Without one, random rewards are chosen anew each time. */
  getRewards(seed?: string): Rewards<Item> {
    const { itemFactory, groupFilters, itemFilters } = this.#options;
    const chooseFrom = (groups: readonly RewardGroup<RawItem>[], packSeed?: string) =>
      filtered(groups, groupFilters, packSeed).map(({ items }) =>
        filtered(items, itemFilters, packSeed).map((item) => itemFactory.create(item.getRawItem())),
      );
    // Each pack needs a seed of its own, or all of them would give their first group, or all their second one.
    return Object.fromEntries(
      this.#packs.map(([key, { groups }]) => [key, chooseFrom(groups, seed && `${seed} ${key}`)]),
    );
  }
}

const filtered = <Entry extends RewardProps>(
  entries: readonly Entry[],
  filters: readonly RewardFilter[] = [],
  seed?: string,
): readonly Entry[] => filters.reduce((left, filter) => filter.filter(left, seed), entries);
