import type { ItemAmount } from '../user-items/UserItemNames';
import type { RewardFilter } from './RewardFilter';
import { RewardPack, type RewardProps } from './RewardPack';

/** The items of each chosen group, by pack. */
export type Rewards<Item> = Readonly<Record<string, readonly (readonly Item[])[]>>;

export interface RewardEmitterOptions<Item, RawItem> {
  readonly itemFactory: { create(rawItem: RawItem): Item };
  /** Each filter gets the result of the one before it. */
  readonly groupFilters?: readonly RewardFilter[];
  readonly itemFilters?: readonly RewardFilter[];
}

/** Creates rewards from a table, and chooses random ones anew each time. The caller gives them to the player. */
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

  getRewards(): Rewards<Item> {
    const { itemFactory, groupFilters, itemFilters } = this.#options;
    const chooseFrom = ({ groups }: RewardPack<RawItem>) =>
      filtered(groups, groupFilters).map(({ items }) =>
        filtered(items, itemFilters).map((item) => itemFactory.create(item.getRawItem())),
      );
    return Object.fromEntries(this.#packs.map(([key, pack]) => [key, chooseFrom(pack)]));
  }
}

const filtered = <Entry extends RewardProps>(
  entries: readonly Entry[],
  filters: readonly RewardFilter[] = [],
): readonly Entry[] => filters.reduce((left, filter) => filter.filter(left), entries);
