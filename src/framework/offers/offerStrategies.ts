import type { Offer } from './Offer';

/** Offers in the rows in which they are shown. */
export type OfferGrid<Payload extends object = object> = readonly (readonly Offer<Payload>[])[];

export interface OfferMaker<Config, Payload extends object> {
  create(config: Config): Offer<Payload>;
}

/** Returns the current offers of one kind. This base class has none. */
export class OfferStrategy<Payload extends object = object> {
  getOffers(): OfferGrid<Payload> {
    return [];
  }

  async init(): Promise<void> {}
}

/** Always returns the same offers. */
export class SimpleOfferStrategy<Config, Payload extends object> extends OfferStrategy<Payload> {
  readonly #offers: OfferGrid<Payload>;

  constructor(factory: OfferMaker<Config, Payload>, grid: readonly (readonly Config[])[]) {
    super();
    this.#offers = createGrid(factory, grid);
  }

  override getOffers(): OfferGrid<Payload> {
    return this.#offers;
  }
}

/** Returns offers that can be replaced while the game runs. */
export class DynamicOfferStrategy<Config, Payload extends object> extends OfferStrategy<Payload> {
  readonly #factory: OfferMaker<Config, Payload>;
  #offers: OfferGrid<Payload>;

  constructor(factory: OfferMaker<Config, Payload>, grid: readonly (readonly Config[])[] = []) {
    super();
    this.#factory = factory;
    this.#offers = createGrid(factory, grid);
  }

  override getOffers(): OfferGrid<Payload> {
    return this.#offers;
  }

  setOffers(grid: readonly (readonly Config[])[] = []): void {
    this.#offers = createGrid(this.#factory, grid);
  }

  clear(): void {
    this.setOffers();
  }
}

/** Returns the offers of the first strategy that has any. */
export class OfferStrategyResolver<Payload extends object> extends OfferStrategy<Payload> {
  constructor(private readonly strategies: readonly OfferStrategy<Payload>[]) {
    super();
  }

  override getOffers(): OfferGrid<Payload> {
    const grids = this.strategies.map((strategy) => strategy.getOffers());
    return grids.find((grid) => grid.length > 0) ?? [];
  }
}

const createGrid = <Config, Payload extends object>(
  factory: OfferMaker<Config, Payload>,
  grid: readonly (readonly Config[])[],
): OfferGrid<Payload> => grid.map((row) => row.map((config) => factory.create(config)));
