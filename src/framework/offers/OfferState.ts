import type { Offer } from './Offer';

/** A check that decides with others on the state of an offer. This one always passes. */
export class OfferState {
  resolve(): boolean {
    return true;
  }

  /** The player has taken the offer. */
  update(_offer: Offer): void {}

  reset(_offer: Offer): void {}
}

export class InverseOfferState extends OfferState {
  constructor(private readonly state: OfferState) {
    super();
  }

  override resolve(): boolean {
    return !this.state.resolve();
  }
}

export interface AdAvailability {
  isAvailable(): boolean;
  /** One has been loaded and not yet been seen. */
  hasAd(): boolean;
}

export class HasAdOfferState extends OfferState {
  constructor(private readonly adService: AdAvailability) {
    super();
  }

  override resolve(): boolean {
    return this.adService.isAvailable() && this.adService.hasAd();
  }
}
