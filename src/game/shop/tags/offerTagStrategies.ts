import { productOf } from '../offers/createOfferFactory';
import type { OfferTagPresenterOptions } from './OfferTagPresenter';

/** The content of tags beside items, by their place. Orders advertise no sales. */
export const offerTagStrategies: OfferTagPresenterOptions['strategies'] = {
  LineEntity: {
    create(item, entries) {
      const entry = entries.find(
        ({ line, lineNumber }) => line === item?.line && lineNumber === item.lineNumber,
      );
      const product = entry && productOf(entry.offer);
      return product ? { price: { amount: product.price }, offer: entry.offer, isActive: true } : undefined;
    },
  },
};
