import type { Offer, OfferType } from '#framework/offers/Offer';
import { OfferFactory } from '#framework/offers/OfferFactory';
import {
  OfferPayloadBuilder,
  PurchaseOfferPayloadBuilder,
  type PurchasePayload,
} from '#framework/offers/OfferPayloadBuilder';
import type { PaymentService } from '#platform/payments/PaymentService';
import { allProducts } from './allProducts';
import { gameOfferChecks, type OfferSurroundings } from './gameOfferChecks';
import { costsMoney, type MoneyProduct, type Product } from './products';

/** The content of an offer that is paid by watching an advertisement. */
type AdPayload = Product['payload'];

class AdOfferPayloadBuilder extends OfferPayloadBuilder<AdPayload> {
  override build(content: AdPayload): AdPayload {
    return content;
  }
}

export interface OfferFactoryOptions extends OfferSurroundings {
  /** Provides the products that are sold for money. */
  readonly paymentService: Pick<PaymentService<MoneyProduct>, 'isAvailable' | 'getProducts'>;
}

/**
 * Returns whether the player can get an offer at all. This needs a known product, a store if it costs money, and an
 * advertisement if it is paid with one.
 */
const isObtainable =
  ({ adService }: OfferFactoryOptions) =>
  (type: OfferType, payload: Partial<PurchasePayload<Product>> | Partial<AdPayload>): boolean => {
    if (type === 'ad') return adService.isAvailable();
    const product = 'product' in payload && payload.product;
    return Boolean(product && (!costsMoney(product) || product.isSold));
  };

export const createOfferFactory = (game: OfferFactoryOptions) =>
  new OfferFactory(
    {
      purchase: new PurchaseOfferPayloadBuilder<Product>({
        ...game,
        paymentService: { getProducts: () => allProducts(game.paymentService) },
      }),
      ad: new AdOfferPayloadBuilder(),
    },
    gameOfferChecks(game),
    isObtainable(game),
  );

export type GameOfferFactory = ReturnType<typeof createOfferFactory>;
/** An offer as it is written in `OffersConfig`. */
export type OfferRecord = Parameters<GameOfferFactory['create']>[0];
export type GameOffer = ReturnType<GameOfferFactory['create']>;
export type GameOfferPayload = GameOffer extends Offer<infer Payload> ? Payload : never;

/** Returns `null` for an advertisement, and for a product that the store does not sell. */
export const productOf = ({ payload }: GameOffer): Product | null =>
  ('product' in payload && payload.product) || null;

/**
 * Returns the payload of the offered product or, without one, that of the offer itself.
 * @waiting for offers that carry more than a product or an advertisement
 */
export const payloadOf = (offer: GameOffer) => productOf(offer)?.payload ?? offer.payload;

/** Returns what the player gets for buying the offer or watching its advertisement. */
export function contentOf(offer: GameOffer): Product['payload'] | null {
  const { payload } = offer;
  return 'items' in payload && payload.items
    ? { ...payload, items: payload.items }
    : (productOf(offer)?.payload ?? null);
}
