import type { OfferTagPresenterOptions } from './OfferTagPresenter';

/** The content of tags beside items, by their place. No sales are advertised there yet. */
export const offerTagStrategies: OfferTagPresenterOptions['strategies'] = {};
