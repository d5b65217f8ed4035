import { Action } from '#framework/actions/Action';
import type { UpdatableOffersMetaModule } from './UpdatableOffersMetaModule';

/** Lets the sales begin, also for a player who does not look at them. */
export class FillUpdatableOffersAction extends Action {
  constructor(private readonly options: { readonly updatableOffers: UpdatableOffersMetaModule }) {
    super();
  }

  override async run(): Promise<void> {
    const { updatableOffers } = this.options;
    updatableOffers.fillOffers('flashSale');
    updatableOffers.fillOffers('daily');
  }
}
