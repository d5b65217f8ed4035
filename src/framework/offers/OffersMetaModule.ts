import { MetaModule } from '../meta-game/MetaModule';
import type { Offer } from './Offer';

/** Offers of the game, where all that belong to it can find them. */
export abstract class OffersMetaModule<
  Kind extends string = string,
  Payload extends object = object,
> extends MetaModule {
  abstract getOffers(kind: Kind): readonly Offer<Payload>[];

  /** The player has taken the offer; one that is no longer there is left alone. */
  updateState(kind: Kind, offer: Offer<Payload>): void {
    if (this.getOffers(kind).includes(offer)) offer.update();
  }

  override resetState(kind?: Kind): void {
    if (kind !== undefined) for (const offer of this.getOffers(kind)) offer.reset();
  }
}
