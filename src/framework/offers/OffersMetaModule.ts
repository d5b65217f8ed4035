import { MetaModule } from '../meta-game/MetaModule';
import type { Offer } from './Offer';

/** Base of modules that provide the offers of the game. */
export abstract class OffersMetaModule<
  Kind extends string = string,
  Payload extends object = object,
> extends MetaModule {
  abstract getOffers(kind: Kind): readonly Offer<Payload>[];

  /** Called when the player has taken the offer. Does nothing if the offer no longer exists. */
  updateState(kind: Kind, offer: Offer<Payload>): void {
    if (this.getOffers(kind).includes(offer)) offer.update();
  }

  override resetState(kind?: Kind): void {
    if (kind !== undefined) for (const offer of this.getOffers(kind)) offer.reset();
  }
}
