import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { tag } from '#game/kit/pieces/marks';
import { signs } from '#game/kit/pieces/signs';
import { OfferTagComponent } from './OfferTagComponent';
import type { OfferTagStrategyName } from './OfferTagPresenter';
import { offerTagStrategies } from './offerTagStrategies';

/** The tag with the price of an item on sale. Returns no tag for places without a strategy. */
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
