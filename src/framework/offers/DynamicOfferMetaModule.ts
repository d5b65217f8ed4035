import type { Offer } from './Offer';
import type { OfferManager } from './OfferManager';
import { OffersMetaModule } from './OffersMetaModule';
import type { DynamicOfferStrategy } from './offerStrategies';

export interface DynamicOfferMetaModuleOptions<
  Kind extends string,
  Payload extends object,
  Strategies extends Readonly<Partial<Record<Kind, DynamicOfferStrategy<never, Payload>>>>,
> {
  readonly offerManager: OfferManager<Kind, Payload>;
  /** Strategies whose offers can be replaced while the game runs. */
  readonly mapStrategy: Strategies;
}

/** The offers that a table lists. */
export class DynamicOfferMetaModule<
  Kind extends string,
  Payload extends object,
  Strategies extends Readonly<Partial<Record<Kind, DynamicOfferStrategy<never, Payload>>>>,
> extends OffersMetaModule<Kind, Payload> {
  readonly #options: DynamicOfferMetaModuleOptions<Kind, Payload, Strategies>;

  constructor(options: DynamicOfferMetaModuleOptions<Kind, Payload, Strategies>) {
    super();
    this.#options = options;
  }

  override getOffers(kind: Kind): Offer<Payload>[] {
    return this.#options.offerManager.getOfferList(kind);
  }

  /** Takes the offers that replace those of the table. */
  getStrategy<Name extends keyof Strategies>(kind: Name): Strategies[Name] {
    return this.#options.mapStrategy[kind];
  }
}
