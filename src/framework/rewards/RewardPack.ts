import type { ItemAmount } from '../user-items/UserItemNames';

export type Props = Readonly<Record<string, unknown>>;

/** Carries properties for the filters, such as a weight. */
export class RewardProps {
  constructor(private readonly props: Props = {}) {}

  getProp(name: string): unknown {
    return Object.hasOwn(this.props, name) ? this.props[name] : null;
  }
}

/** An item that a reward may contain. `Item` narrows down which ones a table accepts. */
export class RewardItem<Item extends ItemAmount = ItemAmount> extends RewardProps {
  readonly #rawItem: Item;

  constructor(rawItem: Item, props?: Props) {
    super(props);
    this.#rawItem = { ...rawItem };
  }

  getRawItem(): Item {
    return this.#rawItem;
  }
}

/** Items that are given together. */
export class RewardGroup<Item extends ItemAmount = ItemAmount> extends RewardProps {
  constructor(
    readonly items: readonly RewardItem<Item>[] = [],
    props?: Props,
  ) {
    super(props);
    if (!Array.isArray(items)) throw new Error('Items argument in RewardGroup must be array');
  }
}

/** Groups to choose from. */
export class RewardPack<Item extends ItemAmount = ItemAmount> {
  constructor(readonly groups: readonly RewardGroup<Item>[] = []) {
    if (!Array.isArray(groups)) throw new Error('Groups argument in RewardPack must be array');
  }
}

/**
 * Functions for tables: `pack([group([item({ spec: 'resources', name: 'energy', amount: 10 })], { weight: 1
 * })])`.
 */
export const RewardBuilder = {
  pack: <Item extends ItemAmount>(groups: readonly RewardGroup<Item>[]) => new RewardPack(groups),
  group: <Item extends ItemAmount>(items: readonly RewardItem<Item>[], props?: Props) =>
    new RewardGroup(items, props),
  item: <Item extends ItemAmount>(rawItem: Item, props?: Props) => new RewardItem(rawItem, props),
};
