import { asset } from '#engine/assets/bundles';
import type { Node } from '#engine/nodes/Node';
import { tree } from '#engine/scenes/tree';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { SpineCursorComponent } from '#framework/ui/cursor/SpineCursorComponent';

/** The distance from the hand's position to its outer edge. */
const REACH = 100;

/**
 * A hand that points a little below the position of its node, so that the node there stays visible. In the state "tap"
 * it taps, otherwise it holds and drags.
 */
export function cursorHand(fields: Partial<Node> = {}): Node {
  const hand = tree('hand');
  const spine = hand.addComponent(Skeleton, { data: asset('resources/common/cursor', 'skeleton') });
  const node = tree('cursor', fields, hand);
  const cursor = node.addComponent(SpineCursorComponent, { spine, defaultState: 'default', reach: REACH });
  cursor.setDefaultState();
  return node;
}
