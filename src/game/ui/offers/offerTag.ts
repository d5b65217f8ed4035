import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { tag } from '../../kit/marks';
import { signs } from '../../kit/signs';
import { offerTagStrategies } from '../../presenters/offers/offerTagStrategies';
import type { OfferTagStrategyName } from '../../presenters/offers/OfferTagPresenter';
import { OfferTagComponent } from './OfferTagComponent';

/** Says beside an item for how many crystals it is on sale. There is none where that is never told. */
export function offerTag(
  key: string,
  strategy: OfferTagStrategyName,
  fields: Partial<Node>,
): readonly Node[] {
  if (!offerTagStrategies[strategy]) return [];
  const node = tag('', { sign: signs.crystal, isReady: true, ...fields });
  node.addComponent(OfferTagComponent, { key, strategy, priceLabel: node.need(Label) });
  return [node];
}
