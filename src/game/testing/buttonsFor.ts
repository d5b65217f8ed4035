import type { Node } from '#engine/nodes/Node';
import { EventComponent } from '#game/kit/buttons/EventComponent';

/** Returns the buttons below a node that buy this product, from the top. */
export const buttonsFor = (product: string, below: Node): Node[] =>
  below
    .findComponents(EventComponent)
    .filter(({ properties }) => properties.product === product)
    .map(({ node }) => node);
