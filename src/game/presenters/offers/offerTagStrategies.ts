import type { OfferTagPresenterOptions } from './OfferTagPresenter';

/** What the tags beside items tell, by the place where they stand. No sale is advertised there yet. */
export const offerTagStrategies: OfferTagPresenterOptions['strategies'] = {};
