import type { Offer } from './Offer';

/** A check for a state of an offer. This base class always passes. */
export class OfferState {
  resolve(): boolean {
    return true;
  }

  /** Called when the player has taken the offer. */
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
  /** Whether an advertisement is loaded. */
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
