import { OfferFactory } from '#framework/offers/OfferFactory';
import type { Offer } from '#framework/offers/Offer';
import { OfferPayloadBuilder, PurchaseOfferPayloadBuilder } from '#framework/offers/OfferPayloadBuilder';
import { gameOfferChecks, type OfferSurroundings } from './gameOfferChecks';
import type { PaymentService, Product } from './products';

/** The player gets it for an advertisement. */
type AdPayload = Product['payload'];

class AdOfferPayloadBuilder extends OfferPayloadBuilder<AdPayload> {
  override build(content: AdPayload): AdPayload {
    return content;
  }
}

export interface OfferFactoryOptions extends OfferSurroundings {
  readonly paymentService: PaymentService;
}

export const createOfferFactory = (game: OfferFactoryOptions) =>
  new OfferFactory(
    { purchase: new PurchaseOfferPayloadBuilder<Product>(game), ad: new AdOfferPayloadBuilder() },
    gameOfferChecks(game),
  );

export type GameOfferFactory = ReturnType<typeof createOfferFactory>;
/** An offer as the tables write it. */
export type OfferRecord = Parameters<GameOfferFactory['create']>[0];
export type GameOffer = ReturnType<GameOfferFactory['create']>;
export type GameOfferPayload = GameOffer extends Offer<infer Payload> ? Payload : never;

/** What the player gets, bought or not; `null` for a product that the store does not have. */
export function contentOf({ payload }: GameOffer): Product['payload'] | null {
  if ('product' in payload) return payload.product?.payload ?? null;
  return 'items' in payload && payload.items ? { ...payload, items: payload.items } : null;
}
