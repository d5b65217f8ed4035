import type { ItemAmount } from '../user-items/UserItemNames';
import type { RewardFilter } from './RewardFilter';
import { RewardPack, type RewardProps } from './RewardPack';

/** By pack: the items of each chosen group. */
export type Rewards<Item> = Readonly<Record<string, readonly (readonly Item[])[]>>;

export interface RewardEmitterOptions<Item, RawItem> {
  readonly itemFactory: { create(rawItem: RawItem): Item };
  /** Each takes what the one before has left. */
  readonly groupFilters?: readonly RewardFilter[];
  readonly itemFilters?: readonly RewardFilter[];
}

/** Creates rewards from a table. Random ones are chosen anew each time. The player does not get them here. */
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
