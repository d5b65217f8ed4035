import type { ItemAmount } from '../user-items/UserItemNames';

export type Props = Readonly<Record<string, unknown>>;

/** Carries properties for the filters, such as a weight. */
export class RewardProps {
  constructor(private readonly props: Props = {}) {}

  getProp(name: string): unknown {
    return Object.hasOwn(this.props, name) ? this.props[name] : null;
  }
}

/** An item that a reward may contain. */
export class RewardItem extends RewardProps {
  readonly #rawItem: ItemAmount;

  constructor(rawItem: ItemAmount, props?: Props) {
    super(props);
    this.#rawItem = { ...rawItem };
  }

  getRawItem(): ItemAmount {
    return this.#rawItem;
  }
}

/** Items that are given together. */
export class RewardGroup extends RewardProps {
  constructor(
    readonly items: readonly RewardItem[] = [],
    props?: Props,
  ) {
    super(props);
    if (!Array.isArray(items)) throw new Error('Items argument in RewardGroup must be array');
  }
}

/** Groups to choose from. */
export class RewardPack {
  constructor(readonly groups: readonly RewardGroup[] = []) {
    if (!Array.isArray(groups)) throw new Error('Groups argument in RewardPack must be array');
  }
}

/**
 * Functions for tables: `pack([group([item({ spec: 'resources', name: 'energy', amount: 10 })], { weight: 1
 * })])`.
 */
export const RewardBuilder = {
  pack: (groups: readonly RewardGroup[]) => new RewardPack(groups),
  group: (items: readonly RewardItem[], props?: Props) => new RewardGroup(items, props),
  item: (rawItem: ItemAmount, props?: Props) => new RewardItem(rawItem, props),
};
