import type { Node } from '#engine/nodes/Node';
import { picture, tree } from '#engine/scenes/tree';
import { item } from '#game/kit/pieces/pictures';

/** A large item, for windows without a frame. */
export const itemInLight = (name: string): Node =>
  tree(
    'item',
    { width: 280, height: 280 },
    picture('resources/common/glow', { width: 480, height: 480, opacity: 200 }),
    item(name, 264),
  );
