import type { Offer } from './Offer';
import type { OfferGrid, OfferStrategy } from './offerStrategies';

/** Provides the offers of each kind. */
export class OfferManager<Kind extends string = string, Payload extends object = object> {
  constructor(private readonly strategies: Readonly<Partial<Record<Kind, OfferStrategy<Payload>>>>) {}

  getOfferGrid(kind: Kind): OfferGrid<Payload> {
    return this.strategies[kind]?.getOffers() ?? [];
  }

  getOfferList(kind: Kind): Offer<Payload>[] {
    return this.getOfferGrid(kind).flat();
  }

  async init(): Promise<void> {
    const strategies = Object.values<OfferStrategy | undefined>(this.strategies);
    await Promise.all(strategies.map(async (strategy) => strategy?.init()));
  }
}
