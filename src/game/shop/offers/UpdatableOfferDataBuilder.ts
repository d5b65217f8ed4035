import { Random } from '#core/random/Random';
import { getEntityInfo } from '#game/player/getEntityInfo';
import { type EntityProduct, EntityProductsConfig } from './EntityProductsConfig';

export interface UpdatableOfferDataBuilderOptions {
  /** Returns the types of the items that orders ask for. */
  readonly getOrderParts: () => Iterable<string>;
  /** Returns the items of the last sale, in their order. */
  readonly getPreviousItems: () => readonly { readonly entityKey?: string }[];
  readonly random?: Random;
}

/** An item to sell, and how many of it. */
export interface SaleItem {
  readonly entityKey: string;
  readonly amount: number;
}

interface Slot {
  readonly amount: number;
  /** A slot without levels is for items that generate other lines. */
  readonly levels?: readonly [from: number, to: number];
}

const SLOTS: readonly Slot[] = [
  { amount: 5, levels: [1, 3] },
  { amount: 2, levels: [8, 15] },
  { amount: 3 },
  { amount: 2, levels: [4, 7] },
  { amount: 3 },
  { amount: 5, levels: [1, 3] },
];

const SAME_LINE_QUOTA = 2;

/** Lines whose items generate other lines, but do not come from a generator on the board. */
const SECONDARY_GENERATORS: ReadonlySet<string> = new Set([
  ...['tool-dye', 'tool-paint', 'garden-seedbag', 'seedbag-bush', 'seedbag-flowers'],
  ...['souvenir-giftbox', 'souvenir-gift', 'souvenir-chess', 'souvenir-pieces'],
]);

const products = EntityProductsConfig.filter(({ isFlashSaleProduct }) => isFlashSaleProduct);

/**
 * Chooses the items of a flash sale. Most of them are needed for orders, and they differ from those of the last sale.
 */
export class UpdatableOfferDataBuilder {
  readonly #options: UpdatableOfferDataBuilderOptions;
  readonly #random: Random;

  constructor(options: UpdatableOfferDataBuilderOptions) {
    this.#options = options;
    this.#random = options.random ?? new Random();
  }

  create(): SaleItem[] {
    const previous = this.#options.getPreviousItems();
    const parts = [...this.#options.getOrderParts()].flatMap((type) => getEntityInfo(type) ?? []);
    const chosen: EntityProduct[] = [];
    return SLOTS.flatMap(({ amount, levels }, index) => {
      const previousLevel = getEntityInfo(previous[index]?.entityKey ?? '')?.lineNumber;
      const [from, to] = levels ?? [1, Infinity];
      const isWanted = (line: string) => {
        if (!levels || SECONDARY_GENERATORS.has(line)) return !levels && SECONDARY_GENERATORS.has(line);
        return chosen.filter((product) => product.line === line).length < SAME_LINE_QUOTA;
      };
      const candidates = products.filter(
        (product) =>
          isWanted(product.line) &&
          !chosen.includes(product) &&
          product.level !== previousLevel &&
          product.level >= from &&
          product.level <= to,
      );
      const helpful = this.#random
        .shuffle(parts.filter(({ line, lineNumber }) => isWanted(line) && lineNumber >= from))
        .map((part) => candidates.filter(({ line, level }) => line === part.line && level <= part.lineNumber))
        .find((matching) => matching.length > 0);
      const product = this.#random.sample(helpful ?? candidates);
      if (!product) return [];
      chosen.push(product);
      return [{ entityKey: product.entityKey, amount }];
    });
  }
}
